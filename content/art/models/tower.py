#!/usr/bin/env python3
"""Writes the tower of the villains: as it is seen from the park, a hall in it, its roof, and the cages. A pomm is one unit high,
and the front of all things is where +z points to."""
import math
import pathlib

from shapes import GROUND, Shape, balls, curve, joined, pillow, tubes, turned, write_nodes

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_totalpoint/_tower/_models"
LINE = .03  # width of the outlines
STONE, SHADE, PLUM, NIGHT = (.86, .81, .97), (.74, .67, .92), (.6, .46, .84), (.36, .28, .58)
GOLD, CORAL, CREAM, GLOW, RED = (1, .8, .29), (1, .52, .5), (1, .97, .92), (1, .93, .6), (.84, .36, .5)
INK, BROWN, WINE = "#553099", "#b0650f", "#a8324f"


def moved(shape, by):
    shape.points = [tuple(a + b for a, b in zip(point, by)) for point in shape.points]
    return shape


def around(radius, degrees, high=0):
    """0 is in front, and 180 at the back."""
    a = math.radians(degrees)
    return radius * math.sin(a), high, radius * math.cos(a)


def teeth(radius, high, size, angles):
    """What a wall ends with at its top."""
    return pillow(*[(around(radius, a, high), size) for a in angles], edge=.25)


# ---- From outside: four storeys, each narrower than the one below

STOREYS = [(2.1, 0, 2.3), (1.85, 2.3, 2), (1.62, 4.3, 1.8), (1.4, 6.1, 1.3)]  # radius, foot, height


def tower():
    parts, panes, frames = [], [], []
    for i, (radius, foot, high) in enumerate(STOREYS):
        parts.append((turned((radius * .93, foot + high), (radius, foot)), STONE if i % 2 else SHADE, None))
        parts.append((turned((radius * .9, foot + high + .1), (radius * 1.06, foot + high + .06), (radius * 1.08, foot + high - .1), (radius * .93, foot + high - .16)), GOLD if i == 3 else PLUM, None))
        for angle in (-48, 0, 48):
            if i or angle:
                panes.append((around(radius * .96, angle, foot + high * .52), (.2, .34, .2)))
                frames.append((around(radius * .94, angle, foot + high * .52), (.28, .43, .2)))
    top = STOREYS[-1][1] + STOREYS[-1][2]
    blocks = teeth(1.42, top + .3, (.2, .26, .16), range(0, 360, 30))
    door, arch = pillow(((0, .62, 2.02), (.5, .66, .16))), pillow(((0, .66, 1.98), (.66, .84, .16)))
    cloth = Shape()
    for face in (1, -1):
        cloth.grid(4, 10, lambda v, u: ((.05 + 1.1 * u, top + 2 - .62 * v * (1 - .5 * u), .09 * math.sin(7 * u) + .01 * face), (0, 0, face), (.95, .05), ()))
    return [("Walls", (0, 0, 0), parts),
            ("Windows", (0, 0, 0), [(pillow(*frames), CREAM, INK), (pillow(*panes), GLOW, None), (arch, CREAM, INK), (door, RED, None), (balls(((.3, .62, 2.2), .06)), GOLD, None)]),
            ("Top", (0, 0, 0), [(blocks, STONE, INK), (turned((.05, top + 2.05), (.06, top)), CREAM, None), (balls(((0, top + 2.1, 0), .11)), GOLD, BROWN), (cloth, CORAL, None)])]


# ---- Inside. What is in front of the wall is the floor

BACK = range(105, 256, 25)


def floor(color, ring):
    disc = turned((0, 0), (7, 0), (7.1, -.4))
    return [(disc, color, None), (turned((2.95, .012), (3.15, .012)), ring, None), (turned((1.5, .012), (1.58, .012)), ring, None),
            (turned((4.4, .012), (4.6, .012)), ring, None)]


def throne(x, high, z, radius):
    at = (x, 0, z)
    steps = [moved(turned((0, high), (radius * .92, high), (radius, high - .06), (radius * .94, high - .14)), at),
             moved(turned((radius * .86, high - .1), (radius * .92, .2), (radius * 1.12, .16), (radius * 1.16, 0)), at)]
    cloth = pillow(((x, high * .56, z + radius * .9), (radius * .42, high * .36, .05)), edge=.2)
    star = balls(((x, high * .62, z + radius * .98), (.14, .14, .05)))
    return [(steps[0], GOLD, None), (steps[1], PLUM, INK), (cloth, RED, None), (star, GOLD, None)]


def hall():
    pillars, feet = [], []
    for angle in BACK:
        place = around(4.1, angle)
        pillars.append((moved(turned((.3, 5.2), (.25, 4.7), (.25, .5), (.34, .3)), place), STONE, None))
        feet.append((moved(turned((.3, .62), (.44, .56), (.46, 0)), place), PLUM, None))
    arc = lambda high: lambda t: around(4.1, 95 + 170 * t, high)
    wall, beam, rail = Shape(), Shape(), Shape()
    wall.tube(arc(.32), .34, rows=36, columns=10)
    rail.tube(arc(.72), .1, rows=36, columns=8)
    beam.tube(arc(5.2), .34, rows=36, columns=10)
    return [("Floor", (0, 0, 0), floor((.66, .57, .86), (.79, .72, .95)), GROUND),
            ("Walls", (0, 0, 0), [*pillars, *feet, (wall, SHADE, None), (rail, GOLD, None), (beam, PLUM, None)], GROUND),
            ("Throne", (0, 0, 0), throne(0, 2, -2, .86), GROUND)]


def roof():
    wall = Shape()
    wall.tube(lambda t: around(4.2, 90 + 180 * t, .4), .42, rows=36, columns=10)
    lamps = [around(4.2, angle, 1.5) for angle in (112, 248)]
    return [("Floor", (0, 0, 0), floor((.7, .63, .89), (.84, .78, .97)), GROUND),
            ("Walls", (0, 0, 0), [(wall, SHADE, None), (teeth(4.2, 1, (.36, .34, .26), range(92, 270, 16)), STONE, INK),
                                  (balls(*[(place, .22) for place in lamps]), GLOW, BROWN)], GROUND)]


def thrones():
    """For three."""
    return [("Thrones", (0, 0, 0), throne(0, 2, -2, .8) + throne(-1.6, 2.5, -3.1, .66) + throne(1.6, 2.5, -3.1, .66), GROUND)]


def cage():
    bars = [((*around(.5, angle, .1)[:2], around(.5, angle)[2]), (*around(.56, angle, .6)[:2], around(.56, angle)[2]),
             (*around(.54, angle, 1)[:2], around(.54, angle)[2]), (0, 1.36, 0)) for angle in range(18, 378, 36)]
    ring = turned((.5, .68), (.53, .68), (.53, .6), (.5, .6))
    return [("Cage", (0, 0, 0), [(turned((0, .1), (.54, .1), (.6, .06), (.58, -.04), (.3, -.1)), PLUM, INK), (tubes(*[(bar, .028) for bar in bars], columns=6), GOLD, None),
                                 (ring, GOLD, None), (balls(((0, 1.34, 0), .1)), GOLD, BROWN)])]


def chain():
    """From which it hangs."""
    return [("Chain", (0, 0, 0), [(balls(*[((0, 1.47 + .1 * i, 0), (.035, .06, .035)) for i in range(3)], rows=4, columns=6), NIGHT, None)])]


def hooks():
    """On which the outer two hang, to the left and right of the stand."""
    poles, feet, tips = [], [], []
    for side in (-1, 1):
        def way(t, side=side):
            """Up beside the cage, and round to above its middle."""
            if t < .5:
                return side * 2.34, 2.6 * t / .5, -.1
            a = math.pi * (t - .5) / .5
            return side * (1.99 + .35 * math.cos(a)), 2.6 + .35 * math.sin(a), -.1 * (1 - (t - .5) / .5)
        pole = Shape()
        pole.tube(way, .05, rows=28, columns=10)
        poles.append(pole)
        feet.append(moved(turned((.06, .16), (.2, .1), (.24, 0), columns=24), (side * 2.34, 0, -.1)))
        tips += [(way(1), .075), ((side * 1.99, 2.99, -.05), .085)]
    return [("Hooks", (0, 0, 0), [(joined(*poles), GOLD, BROWN), (joined(*feet), PLUM, INK), (balls(*tips), GOLD, BROWN)])]


def stand():
    """On which it stands, before the throne."""
    return [("Stand", (0, 0, 0), [(turned((0, .86), (.5, .86), (.54, .82), (.5, .74), (.2, .7)), PLUM, INK), (turned((.16, .72), (.2, .12), (.44, .06), (.46, 0)), STONE, None)])]


for make in tower, hall, roof, thrones, cage, chain, hooks, stand:
    write_nodes(FOLDER / f"tower_{make.__name__}.glb", make(), LINE)
