#!/usr/bin/env python3
"""Writes the models of what can be won: a coin, a diamond and a ticket. They are about one unit high, and their face is where
+z points to."""
import math
import pathlib

from shapes import FEET, Shape, cross, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/eventitemget/_models"
LINE = .03  # width of the outlines


def relief(profile, outline=lambda a: 1, columns=40):
    """A flat thing, by how far out and how high each ring of its front and back is."""
    def corner(along, around):
        i = round(along * (len(profile) - 1))
        (out0, high0), (out1, high1) = profile[max(i - 1, 0)], profile[min(i + 1, len(profile) - 1)]
        a = 2 * math.pi * around
        side, front = high0 - high1, out1 - out0
        out = profile[i][0] * outline(a)
        return (out * math.sin(a), .5 + out * math.cos(a), profile[i][1]), (side * math.sin(a), side * math.cos(a), front), FEET, ()
    shape = Shape()
    shape.grid(len(profile) - 1, columns, corner)
    return shape


def star(a):
    return .72 + .28 * math.cos(5 * a)


def sheet(a):
    """With a bite at each side, where it is torn."""
    x, y = abs(math.sin(a)), abs(math.cos(a))
    edge = min(.82 / max(x, .001), .5 / max(y, .001))
    return edge - .2 * max(0, 1 - y * edge / .16) if x * edge > .7 else edge


def coin():
    disc = [(0, .06), (.36, .06), (.38, .08), (.4, .11), (.47, .11), (.5, .08), (.5, -.08), (.47, -.11), (0, -.11)]
    return [(relief(disc), (1, .76, .24)), (relief([(0, .13), (.22, .13), (.27, .1), (.28, .04)], star), (1, .93, .6))]


def ticket():
    paper = [(0, .05), (.92, .05), (1, 0), (.92, -.05), (0, -.05)]
    return [(relief(paper, sheet, 96), (.42, .85, .62)), (relief([(0, .09), (.2, .09), (.26, .07), (.28, .03)], star), (1, .95, .72))]


def diamond():
    """Each of its faces has a light of its own."""
    ring = [(math.sin(math.pi * (i + .5) / 4), math.cos(math.pi * (i + .5) / 4)) for i in range(9)]
    table, girdle = ([(out * x, high, out * z) for x, z in ring] for out, high in ((.3, .94), (.52, .7)))
    foot, middle = (0, .04, 0), (0, .55, 0)
    shape = Shape()
    for i in range(8):
        for face in (((0, .94, 0), table[i], table[i + 1]), (table[i], girdle[i], girdle[i + 1]),
                     (table[i], girdle[i + 1], table[i + 1]), (girdle[i], foot, girdle[i + 1])):
            normal = cross([b - a for a, b in zip(face[0], face[1])], [c - a for a, c in zip(face[0], face[2])])
            out = sum(n * (a - m) for n, a, m in zip(normal, face[0], middle))
            first = len(shape.points)
            for point in face:
                shape.add(point, [n if out > 0 else -n for n in normal], FEET, ())
            shape.triangle(first, first + 1, first + 2)
    return [(shape, (.5, .84, 1))]


for make, line in ((coin, "#b0650f"), (diamond, "#2356a8"), (ticket, "#17705e")):
    write_model(FOLDER / f"won_{make.__name__}.glb", [(shape, color, line) for shape, color in make()], LINE)
