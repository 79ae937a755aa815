#!/usr/bin/env python3
"""Writes the models of what can be won: a coin, a diamond and a ticket. They are one unit high and stand on the ground, like
the pomms, whose tools they use.
"""
import math
import os

from pomm import FEET, File, Shape, look

OUTPUT = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../../bundles/eventitemget/_models")


def lathe(shape, profile, center=(0, .5), columns=40, outline=None):
    """Turns a profile of (radius, z) about the axis that points to the player. The outline makes it other than round."""
    def corner(along, around):
        i = min(int(along * (len(profile) - 1) + .5), len(profile) - 1)
        before, after = profile[max(i - 1, 0)], profile[min(i + 1, len(profile) - 1)]
        a = 2 * math.pi * around
        r, z = profile[i]
        r *= outline(a) if outline else 1
        out, front = before[1] - after[1], after[0] - before[0]
        return [center[0] + r * math.sin(a), center[1] + r * math.cos(a), z], [out * math.sin(a), out * math.cos(a), front], FEET, []
    shape.grid(len(profile) - 1, columns, corner)


def star(a):
    return .72 + .28 * math.cos(5 * a)


def coin():
    disc, mark = Shape(), Shape()
    lathe(disc, [(0, .05), (.36, .05), (.37, .05), (.39, .1), (.4, .11), (.47, .11), (.5, .08), (.5, 0), (.5, -.08), (.47, -.11), (0, -.11)])
    lathe(mark, [(0, .12), (.2, .12), (.26, .1), (.28, .04)], outline=star)
    return [(disc, (1, .78, .25)), (mark, (1, .93, .6))]


def diamond():
    """Each face has a light of its own."""
    shape = Shape()
    around = [(math.sin(math.pi * (i + .5) / 4), math.cos(math.pi * (i + .5) / 4)) for i in range(9)]
    table, girdle = [(.27 * x, .96, .27 * z) for x, z in around], [(.5 * x, .7, .5 * z) for x, z in around]
    faces = [((0, .96, 0), table[i], table[i + 1]) for i in range(8)]
    for i in range(8):
        faces += [(table[i], girdle[i], girdle[i + 1]), (table[i], girdle[i + 1], table[i + 1]), (girdle[i], (0, .04, 0), girdle[i + 1])]
    for a, b, c in faces:
        u, v = [y - x for x, y in zip(a, b)], [y - x for x, y in zip(a, c)]
        normal = (u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0])
        middle = [sum(p) / 3 for p in zip(a, b, c)]
        if sum(n * (m - o) for n, m, o in zip(normal, middle, (0, .55, 0))) < 0:
            normal, b, c = [-n for n in normal], c, b
        first = len(shape.points)
        for point in (a, b, c):
            shape.add(point, normal, FEET, [])
        shape.indices += [first, first + 1, first + 2]
    return [(shape, (.45, .82, 1))]


def ticket():
    def outline(a):
        """A sheet with round corners and a bite at each side."""
        x, y = abs(math.sin(a)), abs(math.cos(a))
        edge = min(.82 / max(x, .001), .5 / max(y, .001))
        return edge - .22 * max(0, 1 - abs(y * edge) / .16) if x * edge > .7 else edge
    sheet, mark = Shape(), Shape()
    lathe(sheet, [(0, .05), (.9, .05), (.97, .04), (1, 0), (.97, -.04), (0, -.05)], columns=96, outline=outline)
    lathe(mark, [(0, .075), (.2, .075), (.26, .06), (.28, .03)], outline=star)
    return [(sheet, (.42, .85, .62)), (mark, (1, .95, .72))]


for name, make, line in (("coin", coin, "#b0650f"), ("diamond", diamond, "#2356a8"), ("ticket", ticket, "#17705e")):
    file = File()
    for i, (shape, color) in enumerate(make()):
        file.json["materials"].append({"name": f"won_{name}_{i}", "pbrMetallicRoughness": {"baseColorFactor": [*color, 1]}, "extras": look(line)})
        file.json["nodes"].append({"name": f"Model{i}", "mesh": file.mesh(shape, False)})
        file.json["scenes"][0]["nodes"].append(i)
    file.write("won_" + name, OUTPUT)
