#!/usr/bin/env python3
"""Writes the house of snacks at each of its stages, what stands on its shelf, and the motions of both. A pomm is one unit high,
and the front of all things is where +z points to."""
import json
import math
import pathlib
import random

from shapes import Shape, balls, curve, joined, pillow, tubes, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_totalpoint/_snacks"
LINE = .025  # width of the outlines
WAFER, CRUST, CREAM, CHOCO, PINK = (.98, .78, .5), (.88, .6, .36), (1, .97, .92), (.56, .36, .32), (1, .66, .76)
MINT, GOLD, CORAL, SKY, PLUM, GLOW = (.55, .88, .72), (1, .8, .29), (1, .52, .5), (.5, .78, 1), (.74, .62, .96), (1, .92, .6)
BROWN, RED, TEAL, BLUE = "#8a4a12", "#a8324f", "#17705e", "#2356a8"
SWEETS = (CORAL, GOLD, MINT, SKY, PLUM)
PLACES = 5  # on the shelf


def ring(center, out, thick, rows=10, columns=30, detail=1):
    shape = Shape(detail)
    shape.lathe(center, lambda t, _: (out + thick * math.cos(2 * math.pi * t), -thick * math.sin(2 * math.pi * t)), rows=rows, columns=columns)
    return shape


def swirl(foot, layers, out, thick, shrink, detail=1):
    """Rings of cream that get smaller, with a tip."""
    rings, places, high = [], [], foot
    for _ in range(layers):
        rings.append(ring((0, high, 0), out, thick, detail=detail))
        places.append((high, out, thick))
        high, out, thick = high + thick * 1.25, max(out - shrink, .12), thick * .88
    rings.append(balls(((0, high, 0), (out + thick * .7, thick * 1.3, out + thick * .7)), detail=detail))
    return joined(*rings), places, high + thick


def sprinkles(places, count, size, seed=3):
    dice = random.Random(seed)
    by_color = {color: [] for color in SWEETS}
    for i in range(count):
        high, out, thick = places[i % len(places)]
        around, up = dice.uniform(0, 2 * math.pi), dice.uniform(.05, .8)
        far = out + thick * math.cos(up)
        by_color[SWEETS[i % len(SWEETS)]].append(((far * math.cos(around), high + thick * math.sin(up), far * math.sin(around)), size))
    return [(balls(*dots, rows=5, columns=8), color, None) for color, dots in by_color.items()]


def star(center, radius):
    """A flat one, with five points."""
    shape = Shape()

    def corner(along, around):
        t, a = math.pi * along, 2 * math.pi * around
        out = radius * (.72 + .28 * math.cos(5 * a)) * math.sin(t)
        return ((center[0] + out * math.sin(a), center[1] + out * math.cos(a), center[2] + radius * .3 * math.cos(t)),
                (math.sin(t) * math.sin(a), math.sin(t) * math.cos(a), math.cos(t) * 2), (.95, .05), ())
    shape.grid(10, 40, corner)
    return shape


# ---- The house

def stall():
    """A cup of wafer with a window, and the counter before it."""
    ribs = []
    for a in (2 * math.pi * i / 26 for i in range(26)):
        high = 1.2 if math.sin(a) > .6 else 2.4  # the window is above the others
        ribs.append((((1.78 * math.cos(a), 0, 1.78 * math.sin(a)), ((1.78 + .1 * high) * math.cos(a), high, (1.78 + .1 * high) * math.sin(a))), .07))
    cloth = {CORAL: [], CREAM: []}
    for i in range(11):
        cloth[CORAL if i % 2 else CREAM].append(((-1.7 + .34 * i, 1.06, 2.3), (.19, .17, .07)))
    return [(turned((2.02, 2.45), (1.76, 0)), WAFER, BROWN), (tubes(*ribs, columns=6), CRUST, None),
            (balls(((0, 1.84, 1.62), (1.5, .48, .46)), detail=3), GLOW, BROWN),
            (tubes((((-1.62, 0, 2.15), (-1.62, 1.2, 2.15)), .09), (((1.62, 0, 2.15), (1.62, 1.2, 2.15)), .09)), CREAM, RED),
            (pillow(((0, 1.25, 1.98), (1.9, .1, .44)), edge=.3), CREAM, RED),
            *[(balls(*dots), color, RED) for color, dots in cloth.items()]]


def hut():
    """Before anybody has worked on it: a lid of dough."""
    drops = [((2.02 * math.cos(a), 2.42 - .09 * (i % 3), 2.02 * math.sin(a)), (.24, .2 + .07 * (i % 3), .24)) for i, a in enumerate(2 * math.pi * i / 20 for i in range(20))]
    return [*stall(), (balls(((0, 2.45, 0), (2.12, .78, 2.12)), detail=3), CREAM, BROWN), (balls(*drops), CREAM, None),
            (turned((.001, 3.66), (.3, 3.62), (.3, 3.1), (.2, 2.9)), CRUST, BROWN)]


def iced(color, line, layers=3):
    cream, places, top = swirl(2.62, layers, 1.62, .52, .5, detail=2)
    return [(cream, color, line), *sprinkles(places, 50, .075)], top


def cupcake():
    icing, top = iced(PINK, RED)
    return [*stall(), *icing, (balls(((0, top + .1, 0), .28)), CORAL, RED)]


def towers(left, right):
    parts = []
    for side, color, line in ((-1, left, TEAL), (1, right, BLUE)):
        x = side * 2.5
        post = joined(*[ring((x, .2 + .34 * i, -.2), .3, .17, 6, 20) for i in range(7)])
        parts += [(post, WAFER if side < 0 else CREAM, BROWN), (balls(((x, 2.75, -.2), .6), ((x, 2.45, -.2), (.68, .24, .68)), detail=2), color, line),
                  (balls(((x, 3.42, -.2), .17)), CORAL, RED)]
    return parts


def palace():
    icing, top = iced(PINK, RED)
    return [*stall(), *icing, (balls(((0, top + .1, 0), .28)), CORAL, RED), *towers(MINT, SKY)]


def castle():
    """All that one could wish for."""
    icing, top = iced(CREAM, RED, 4)
    candies = []
    for side, color in ((-1, CORAL), (1, PLUM)):
        x = side * 2.5
        candies += [(tubes((((x, 0, 1.5), (x, 1.5, 1.5)), .06)), CREAM, BROWN), (balls(((x, 1.85, 1.5), (.5, .5, .14))), color, RED),
                    (tubes(*[(((x + .3 * math.cos(a), 1.85 + .3 * math.sin(a), 1.63), (x + .1 * math.cos(a + .6), 1.85 + .1 * math.sin(a + .6), 1.66)), .05) for a in (math.pi * i / 3 for i in range(6))], columns=6), CREAM, None)]
    pearls = [((2.08 * math.cos(a), 2.36, 2.08 * math.sin(a)), .16) for a in (2 * math.pi * i / 30 for i in range(30))]
    return [*stall(), *icing, (balls(*pearls, rows=6, columns=10), GOLD, BROWN), (star((0, top + .3, 0), .55), GOLD, BROWN), *towers(PINK, PLUM), *candies]


# ---- Snacks, one for each stage, and what one wears to make them

def cookie():
    chips = [((x, .3 + y, .085), .045) for x, y in ((-.13, .1), (.1, .14), (.02, -.02), (-.1, -.13), (.15, -.08), (0, .22))]
    return [(balls(((0, .3, 0), (.31, .3, .1)), rows=12, columns=24), WAFER, BROWN), (balls(*chips), CHOCO, None)]


def muffin():
    cream, places, top = swirl(.3, 2, .15, .12, .09)
    return [(turned((.25, .27), (.17, 0)), SKY, BLUE), (cream, PINK, RED), (balls(((0, top, 0), .075)), CORAL, RED)]


def donut():
    def dough(thick, forward):
        shape = Shape()
        shape.tube(lambda t: (.19 * math.cos(2 * math.pi * t), .31 + .19 * math.sin(2 * math.pi * t), forward), thick, rows=30, columns=12)
        return shape
    dots = [((.19 * math.cos(a), .31 + .19 * math.sin(a), .13), .027) for a in (2 * math.pi * i / 9 for i in range(9))]
    return [(dough(.115, 0), WAFER, BROWN), (dough(.1, .035), PINK, None), (balls(*dots, rows=5, columns=8), CREAM, None)]


def hat():
    puffs = [((.13 * math.cos(a), .25, .13 * math.sin(a)), .12) for a in (2 * math.pi * i / 6 for i in range(6))]
    return [(turned((.17, .2), (.16, 0)), CREAM, "#8a72ab"), (balls(*puffs, ((0, .3, 0), .15)), CREAM, "#8a72ab")]


def works():
    """What one needs to build with: a ladder, and buckets of cream."""
    rails = [(((x, 0, .5), (x + .12, 3, -.3)), .06) for x in (-2.85, -2.3)]
    rungs = [(((-2.85 + .12 * t, 3 * t, .5 - .8 * t), (-2.3 + .12 * t, 3 * t, .5 - .8 * t)), .05) for t in (i / 7 for i in range(1, 7))]
    buckets = [(2.35, .9, PINK, RED), (2.85, .55, MINT, TEAL)]
    return [(tubes(*rails, *rungs), GOLD, BROWN),
            *[part for x, z, color, line in buckets for part in (
                (moved(turned((.3, .5), (.24, 0)), x, z), SKY if color == PINK else CORAL, BLUE if color == PINK else RED),
                (balls(((x, .5, z), (.28, .16, .28))), color, line))]]


def moved(shape, x, z):
    shape.points = [(a + x, b, c + z) for a, b, c in shape.points]
    return shape


# ---- Motions. The shelf has a state for each count

def clip(name, length, tracks, events=(), loops=False):
    text = ",\n    ".join(json.dumps({"path": path, "field": field, "curve": keys}) for path, field, keys in tracks)
    more = (', "loops": true' if loops else "") + (f', "events": {json.dumps(list(events))}' if events else "")
    (FOLDER / f"event_10011_{name}.AnimationClip.json").write_text(f'{{"length": {length}{more}, "tracks": [\n    {text}\n]}}\n')


def scaled(path, *keys, axes="xyz"):
    return [(path, f"Transform.scale.{axis}", [[t, v] for t, v in keys]) for axis in axes]


def shelf(count, stage=((0, 0),)):
    """What shines behind the house is only seen while it is being changed."""
    return [track for i in range(1, PLACES + 1) for track in scaled(f"Root/{i}", (0, int(i <= count)))] + scaled("Show", *stage)


for number, make in enumerate((hut, cupcake, palace, castle)):
    write_model(FOLDER / f"_models/event_10011_house_{number}.glb", make(), LINE)
for make in cookie, muffin, donut, hat, works:
    write_model(FOLDER / f"_models/event_10011_{make.__name__}.glb", make(), .018 if make is not works else LINE)

for count in range(PLACES + 1):
    clip(f"shelf_{count}", 1, shelf(count))
HOUSE = "Model/Body"
clip("before", 1.9, [(HOUSE, "Transform.angles.z", [[t / 10, (-1) ** t * min(t, 16) * .3] for t in range(17)] + [[1.9, 0]]),
                     *scaled(HOUSE, (0, 1), (1.2, 1.03), (1.9, 1.12), axes="y"), *scaled(HOUSE, (0, 1), (1.2, 1.02), (1.9, .94), axes="xz"), *scaled("Show/Rays", (0, 1.8), (.3, 4.6), axes="xy"), *shelf(PLACES, ((0, 1),))],
     [{"time": 0.05, "method": "PlaySE", "number": 201080}, {"time": 0.1, "method": "PlayEffect", "text": "Smoke"}, {"time": 0.9, "method": "PlaySE", "number": 201080}])
clip("after", 2.2, [*scaled(HOUSE, (0, .6), (.5, .6), (.8, 1.14), (1, .95), (1.2, 1.03), (1.4, 1)), *shelf(0, ((0, 1),))],
     [{"time": 0.55, "method": "PlayEffect", "text": "Confetti"}, {"time": 0.55, "method": "PlaySE", "number": 201082}])
clip("appear", .5, scaled("Root", (0, 0), (.2, 1.25), (.34, .92), (.5, 1)), [{"time": 0, "method": "PlaySE", "number": 201060}])
clip("hidden", .5, scaled("Root", (0, 0)))
