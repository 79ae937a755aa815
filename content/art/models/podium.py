#!/usr/bin/env python3
"""Writes the stand of the daily rankings: five drums for pomms, who are one unit high, the highest for the partner. Their places
are also in dailyranking_stage.json. And the wreath that the event's own pomm wears."""
import math
import pathlib

from shapes import File, Shape, curve, turned

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_dailyranking/_models"
CORAL, GOLD, CREAM, SKY, MINT, PLUM = (1, .52, .5), (1, .8, .29), (1, .97, .92), (.42, .74, 1), (.42, .84, .62), (.72, .56, .96)
LINES = {CORAL: "#a8324f", GOLD: "#b0650f", CREAM: "#b0650f", SKY: "#2356a8", MINT: "#17705e", PLUM: "#553099"}
DRUMS = [((0, .95, .5), .56, GOLD), ((-1.36, .6, .3), .5, CORAL), ((1.36, .6, .3), .5, SKY),
         ((-.66, .26, -.8), .5, MINT), ((.66, .26, -.8), .5, PLUM)]


def moved(shape, by):
    shape.points = [tuple(a + b for a, b in zip(point, by)) for point in shape.points]
    return shape


def write(name, parts, line=.02):
    file = File()
    for i, (shape, color) in enumerate(parts):
        skin = file.material(f"{name}_{i}", None, LINES[color], line, color)
        file.json["scenes"][0]["nodes"].append(file.add("nodes", {"name": f"Model{i}", "mesh": file.mesh(shape, skin)}))
    file.write(FOLDER / f"{name}.glb")


def podium():
    for (x, top, z), radius, color in DRUMS:
        at = (x, 0, z)
        yield moved(turned((radius, top - .05), (radius + .02, .05), (radius + .06, 0)), at), color
        yield moved(turned((radius - .07, top), (radius + .03, top), (radius + .045, top - .03), (radius + .03, top - .07), (radius, top - .075)), at), GOLD if color != GOLD else CREAM
        yield moved(turned((0, top), (radius - .06, top)), at), CREAM


def wreath():
    ring, flowers, hearts = Shape(), Shape(), Shape()
    ring.lathe((0, 0, 0), lambda t, _: (.33 + .045 * math.cos(2 * math.pi * t), .045 * math.sin(2 * math.pi * t)), rows=8, columns=28)
    for i in range(9):
        a = 2 * math.pi * i / 9
        place = (.34 * math.cos(a), .03, .34 * math.sin(a))
        flowers.ball(place, .085, rows=8, columns=12)
        hearts.ball((place[0] * 1.17, .055, place[2] * 1.17), .035, rows=6, columns=8)
    return [(ring, MINT), (flowers, CORAL), (hearts, GOLD)]


write("dailyranking_podium", list(podium()))
write("dailyranking_wreath", wreath(), .012)
