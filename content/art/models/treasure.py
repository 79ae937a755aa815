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


def question(shape):
    shape.tube(lambda t: (.13 * math.cos(math.pi * (1 - 1.42 * t)), .1 + .13 * math.sin(math.pi * (1 - 1.42 * t)), .26), .045, rows=14)
    shape.tube(curve((.015, -.01, .27), (0, -.04, .28), (0, -.09, .27)), .045)
    shape.ball((0, -.2, .24), .05)


def star(shape):
    """Five points in relief."""
    def corner(out, around):
        a = 2 * math.pi * around
        r = out * .22 * (.72 + .28 * math.cos(5 * a))
        return (r * math.sin(a), r * math.cos(a), .32 - .1 * out), (.4 * math.sin(a), .4 * math.cos(a), 1), (0, 0), ()
    shape.grid(4, 60, corner)


def call(shape):
    shape.tube(curve((0, .2, .2), (0, .1, .3), (0, -.04, .28)), lambda t: .062 - .02 * t)
    shape.ball((0, -.17, .25), .055)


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
