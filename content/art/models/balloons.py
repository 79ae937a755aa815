#!/usr/bin/env python3
"""Writes the balloons of the team match: an envelope that wears the cloth of its team, and the basket below it; and the
pom-poms that are waved for them. A rider is half as high as a pomm elsewhere, and the front of all things is where +z points
to."""
import math
import pathlib

from shapes import File, Shape, balls, tubes, turned, write_nodes

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_teammatch/_models"
GORES = 12
RADIUS, ABOVE, BELOW, MOUTH = 1.16, 1.1, 1.35, .28  # of the envelope, from its widest place on
MIDDLE = 2.62  # where that is
CREAM, GOLD, WOOD, DARK, SAND = (1, .97, .92), (1, .8, .29), (.86, .62, .42), (.66, .42, .27), (.95, .82, .62)


def envelope():
    shape, rows, columns = Shape(), 22, GORES * 5

    def profile(down, around):
        bulge = 1 - .07 * (1 - abs(math.sin(math.pi * GORES * around))) ** 2
        if down < .5:
            a = math.pi * down
            return RADIUS * math.sin(a) * bulge, ABOVE * math.cos(a)
        low = 2 * down - 1
        return max(MOUTH, RADIUS * math.cos(low * math.acos(MOUTH / RADIUS))) * bulge, -BELOW * low
    shape.lathe((0, MIDDLE, 0), profile, rows=rows, columns=columns)
    shape.uvs = [(column / columns, row / rows) for row in range(rows + 1) for column in range(columns + 1)]
    return shape


def basket():
    """Round; the balloon's template makes it long enough for five."""
    weave = Shape()
    weave.lathe((0, 0, 0), lambda t, a: ((.74 + .16 * (1 - t) ** .6) * (1 + .018 * math.sin(44 * math.pi * a) * math.sin(9 * math.pi * t)), .46 - .46 * t), rows=16, columns=66)
    bands = [turned((.915, y + .05), (.93, y + .025), (.915, y)) for y in (.3, .12)]
    rim = Shape()
    rim.lathe((0, .48, 0), lambda t, _: (.9 + .075 * math.cos(2 * math.pi * t), .075 * math.sin(2 * math.pi * t)), rows=10, columns=48)
    ropes = tubes(*[(((.86 * math.cos(a), .5, .86 * math.sin(a)), (.62 * math.cos(a), 1, .62 * math.sin(a)), (MOUTH * math.cos(a), MIDDLE - BELOW, MOUTH * math.sin(a))), .022)
                    for a in (math.pi * (.25 + .5 * i) for i in range(4))])
    ring = Shape()
    ring.lathe((0, MIDDLE - BELOW, 0), lambda t, _: (MOUTH + .045 * math.cos(2 * math.pi * t), .05 * math.sin(2 * math.pi * t)), rows=8, columns=24)
    bags = balls(*[((.95 * math.cos(a), .18, .95 * math.sin(a)), (.085, .13, .085)) for a in (.5, math.pi - .5, math.pi + .5, -.5)])
    return [("Basket", (0, 0, 0), [(weave, WOOD, "#673d22"), (turned((0, .2), (.84, .2)), DARK, None), (turned((0, 0), (.74, 0)), DARK, None),
                                  (rim, GOLD, "#b0650f"), (bands[0], CREAM, None), (bands[1], CREAM, None), (ropes, CREAM, None),
                                  (ring, GOLD, "#b0650f"), (bags, SAND, "#96683f")])]


def cloud():
    """On which the goal stands."""
    return [("Cloud", (0, 0, 0), [(balls(((0, 0, 0), (1.5, .5, .8)), ((-1.2, -.05, 0), (.8, .42, .6)), ((1.25, -.03, 0), (.85, .45, .6)), ((-.5, .28, -.1), (.7, .42, .5)), ((.6, .24, -.1), (.75, .4, .5)), rows=16, columns=28), (1, 1, 1), "#b9c8ee")])]


def pompom():
    """A tuft of paper for a hand, in two colours."""
    def tufts(part):
        places = []
        for i in range(part, 54, 2):
            high, around = 1 - 2 * (i + .5) / 54, i * math.pi * (3 - 5 ** .5)
            out = math.sqrt(1 - high * high)
            places.append(((.2 * out * math.cos(around), .2 * high, .2 * out * math.sin(around)), .075))
        return balls(*places, rows=5, columns=7)
    return [("Pompom", (0, 0, 0), [(balls(((0, 0, 0), .2)), (1, .6, .55), None), (tufts(0), (1, .52, .5), "#a8324f"), (tufts(1), CREAM, "#a8324f")])]


file = File()
cloth = file.material("teammatch_cloth", None, "#3a2747", .03)
file.json["scenes"][0]["nodes"].append(file.add("nodes", {"name": "Envelope", "mesh": file.mesh(file.part(envelope(), cloth))}))
file.write(FOLDER / "teammatch_envelope.glb")
write_nodes(FOLDER / "teammatch_basket.glb", basket(), .02)
write_nodes(FOLDER / "teammatch_cloud.glb", cloud(), .03)
write_nodes(FOLDER / "teammatch_pompom.glb", pompom(), .012)
