#!/usr/bin/env python3
"""Writes the treasure bubbles as models: what is inside turns, behind the glass of the flat bubbles. They are one unit
wide, about their middle."""
import math
import pathlib

from shapes import Shape, curve, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/treasurebubble"
MODELS = FOLDER / "_models"

GLASS = .4545  # makes one unit of its picture
COIN = {"template": "won_coin", "Transform": {"position": [0, -.27, 0], "scale": [.54, .54, .54]}}
TICKET = {"template": "won_ticket", "Transform": {"position": [0, -.16, 0], "rotation": [0, 0, 9], "scale": [.34, .34, .34]}}
INSIDE = {"Chara": "treasure_question", "Coin": COIN, "DefinedChara": None, "Ticket": TICKET, "PickupChara": "treasure_star", "TutorialChara": "treasure_call"}


def ball(radius):
    shape = Shape()
    shape.ball((0, 0, 0), radius, rows=24, columns=32)
    return shape


# The signs are those of the flat bubbles, told in the units of that picture and laid on the ball.
RADIUS = .25
UNIT = RADIUS / 27


def on_ball(x, y, above=0):
    x, y = UNIT * x, -UNIT * y
    return x, y, math.sqrt(RADIUS ** 2 - x * x - y * y) + above


def stroke(shape, width, *curves):
    """With round ends."""
    def path(t):
        part = min(int(t * len(curves)), len(curves) - 1)
        return on_ball(*curve(*curves[part])(t * len(curves) - part))
    shape.tube(path, UNIT * width / 2, rows=12 * len(curves), columns=16)
    for end in path(0), path(1):
        shape.ball(end, UNIT * width / 2, rows=12, columns=16)


def question(shape):
    stroke(shape, 7, ((-9, -7), (-9, -17), (0, -17)), ((0, -17), (9, -17), (9, -8)), ((9, -8), (9, -3), (3, 0)), ((3, 0), (0, 2), (0, 6)))
    shape.ball(on_ball(0, 15), UNIT * 3.8, rows=12, columns=16)


def star(shape):
    """Five points with straight edges, in relief."""
    tip, notch, half = 18, 8.7, math.pi / 5

    def corner(out, around):
        a = 2 * math.pi * around
        b = min(a % (2 * half), 2 * half - a % (2 * half))  # from the nearest tip
        r = min(1, out / .75) * tip * notch * math.sin(half) / (tip * math.sin(b) + notch * math.sin(half - b))
        x, y, z = on_ball(r * math.sin(a), -r * math.cos(a), .02 if out <= .75 else -.01)
        return (x, y, z), (x, y, z if out <= .75 else 0), (0, 0), ()
    shape.grid(4, 60, corner)


def call(shape):
    stroke(shape, 8, ((0, -18), (0, 4)))
    shape.ball(on_ball(0, 16), UNIT * 4.2, rows=12, columns=16)


for sign, color, line in ((question, (.52, .33, .84), "#553099"), (star, (.93, .35, .42), "#a8324f"), (call, (.2, .53, .89), "#2356a8")):
    mark = Shape()
    sign(mark)
    write_model(MODELS / f"treasure_{sign.__name__}.glb", [(ball(.25), color, line), (mark, (1, 1, 1), None)], .02)


def text(value):
    if isinstance(value, dict):
        return "{" + ", ".join(f'"{key}": {text(item)}' for key, item in value.items()) + "}"
    return f'"{value}"' if isinstance(value, str) else str(value)


for kind, content in INSIDE.items():
    for rarity in range(kind != "DefinedChara", 4):
        glass = {"name": "Glass", "Transform": {"position": [0, 0, -.3], "scale": [GLASS, GLASS, 1]}, "SpriteRenderer": {"sprite": f"TreasureBubble_DefinedChara_{rarity}", "sortingOrder": 1}}
        inside = {**({"template": content} if isinstance(content, str) else content), "Animator": {"controller": "won_turn"}} if content else None
        (FOLDER / f"treasurebubble3d_{kind.lower()}_{rarity}.json").write_text(
            '{"children": [' + ", ".join(text(part) for part in (inside, glass) if part) + "]}\n")
