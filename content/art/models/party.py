#!/usr/bin/env python3
"""Writes what stands at the party's lobby: a table for each seat, in its color, and the arch of balloons. And the motions that
depend on where the seats are: how the player's pomm hops onto his table, and how others leave theirs."""
import json
import math
import pathlib
import random

from shapes import Shape, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_party"
GOLD, SKY, MINT, PLUM, CORAL, CREAM = (1, .82, .29), (.38, .73, .97), (.42, .84, .6), (.71, .53, .95), (1, .52, .5), (1, .97, .92)
LINES = {GOLD: "#b0650f", SKY: "#2356a8", MINT: "#17705e", PLUM: "#553099", CORAL: "#a8324f", CREAM: "#b0650f"}
START, TOP = (0, 0, -1), .5
SEATS = [(-1.5, TOP, -.35), (-.6, TOP, 1.25), (.6, TOP, 1.25), (1.5, TOP, -.35)]  # also in party_seats.json


def write(name, parts, line):
    write_model(FOLDER / f"_models/{name}.glb", [(shape, color, None if flat else LINES[color]) for shape, color, *flat in parts], line)


def table(color):
    """A cake, on which a pomm stands: its top is at 0."""
    body = turned((.44, -.06), (.46, -.4), (.44, -.44))
    plate = turned((0, -.43), (.56, -.43), (.6, -.46), (.52, -.5))
    lid, cream, berries = turned((0, 0), (.42, 0), (.46, -.04), (.44, -.1)), Shape(), Shape()
    for i in range(14):
        a = 2 * math.pi * i / 14
        cream.ball((.43 * math.cos(a), -.1, .43 * math.sin(a)), (.085, .07 + .035 * (i % 2), .085), rows=8, columns=12)
        if i % 2:
            berries.ball((.49 * math.cos(a), -.3, .49 * math.sin(a)), .045, rows=6, columns=10)
    return [(body, color), (plate, CREAM, True), (lid, CREAM, True), (cream, CREAM), (berries, CORAL if color != CORAL else GOLD)]


def arch():
    """Bunches of balloons, over everybody's heads."""
    luck = random.Random(7)
    colors = [GOLD, SKY, MINT, PLUM, CORAL, CREAM]
    shapes = {color: Shape() for color in colors}
    for i in range(27):
        a = math.pi * (i / 26)
        place = (2.45 * math.cos(a), .25 + 3.75 * math.sin(a))
        for j in range(3):
            r = luck.uniform(.2, .3)
            side = 2 * math.pi * (j / 3 + luck.random() * .2)
            shapes[colors[(i + 2 * j) % 6]].ball((place[0] + .2 * math.cos(side), place[1] + .2 * math.sin(side), .14 * (j - 1)), (r, r * 1.1, r), rows=9, columns=14)
    return [(shape, color) for color, shape in shapes.items()]


def clip(name, length, tracks, events=()):
    rows = [{"path": path, "field": f"Transform.{field}", "curve": [[round(t, 3), round(v, 3)] for t, v in keys]} for path, field, keys in tracks]
    text = ",\n    ".join(json.dumps(row) for row in rows)
    more = f', "events": {json.dumps(list(events))}' if events else ""
    (FOLDER / f"{name}.AnimationClip.json").write_text(f'{{"length": {length}, "tracks": [\n    {text}\n]{more}}}\n')


def squash(*keys):
    body = "Root/Spine1Bottom"
    return [(body, "scale.y", keys)] + [(body, f"scale.{axis}", [(t, 1 / math.sqrt(v)) for t, v in keys]) for axis in "xz"]


for number, color in enumerate((GOLD, SKY, MINT, PLUM), 1):
    write(f"party_table_{number}", table(color), .018)
write("party_arch", arch(), .014)

FLY = .55
for seat, place in enumerate(SEATS):
    way = [end - start for end, start in zip(place, START)]
    steps = [i / 8 for i in range(9)]
    clip(f"party_hop_{seat}", .8, [
        ("Root", "position.x", [(FLY * t, way[0] * t) for t in (0, 1)]), ("Root", "position.z", [(FLY * t, way[2] * t) for t in (0, 1)]),
        ("Root", "position.y", [(FLY * t, way[1] * t + 4 * .9 * t * (1 - t)) for t in steps])] +
        squash((0, .8), (.1, 1.18), (.4, 1.02), (FLY, 1.12), (.62, .74), (.72, 1.08), (.8, 1)))
for name, side in ("l", -1), ("r", 1):
    clip(f"party_leave_{name}", 1.1, [
        ("Root", "position.x", [(0, 0), (.1, 0), (.5, side * .9), (1.1, side * 4)]),
        ("Root", "position.y", [(0, 0), (.1, 0), (.28, .5), (.5, -TOP), (.65, -.2), (.8, -TOP), (.95, -.2), (1.1, -TOP)])] +
        squash((0, .8), (.14, 1.15), (.5, .76), (.65, 1.08), (.8, .8), (.95, 1.08), (1.1, .8)))
