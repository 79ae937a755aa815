#!/usr/bin/env python3
"""Writes the models of all pomms: one body with its motions, and for each pomm its skin and what it wears.

A pomm is about one unit high and stands on the ground. Its face is where +z points to. Its texture holds four maps of
the ball, one for each expression: the centre of a map is the nose, and the distance from there the angle, with most of the
room for the front.

Sixty of them float in a field, each drawn twice for its outline: so the low ones have no more triangles than it takes to look
round there. The others are for where one stands large.
"""
import pathlib
import re

from cast import CAST
from motions import EVERYWHERE, TOWN, add_motions
from shapes import FEET, File, Shape, moved

CONTENT = pathlib.Path(__file__).resolve().parents[2]
CHARACTERS = CONTENT / "bundles/_characters"
LINE = .034  # width of the outlines
DETAILS = {"low": 1, "mid": 1.5}

# Each with its parent and its place in the world. Arms turn about the middle of the body, so that hands slide along it.
# Where names end in Loc, and at ShopItemRoot, things are held.
JOINTS = {
    "Root": (None, (0, 0, 0)),
    "Spine1Bottom": ("Root", (0, .08, 0)),
    "Spine1Top": ("Spine1Bottom", (0, .55, 0)),
    "Top": ("Spine1Top", (0, .95, 0)),
    "RArm": ("Spine1Top", (0, .5, 0)),
    "LArm": ("Spine1Top", (0, .5, 0)),
    "RHand": ("RArm", (-.455, .45, .07)),
    "LHand": ("LArm", (.455, .45, .07)),
    "RLeg": ("Root", (-.19, .26, .02)),
    "LLeg": ("Root", (.19, .26, .02)),
    "RHandLoc": ("RHand", (-.53, .45, .1)),
    "LHandLoc": ("LHand", (.53, .45, .1)),
    "ShopItemRoot": ("Spine1Top", (0, 1, 0)),
}
BONES = list(JOINTS)[:10]  # what moves the skin


def bone(name):
    return [(BONES.index(name), 1)]


def body(detail=1):
    shape = Shape(detail)

    def spine(point):
        upper = min(1, max(0, (point[1] - .1) / .8))
        return [(BONES.index("Spine1Bottom"), 1 - upper), (BONES.index("Spine1Top"), upper)]
    shape.ball((0, .51, 0), .45, spine, None, 16, 28)
    for side, letter in ((-1, "R"), (1, "L")):
        shape.ball((side * .19, .08, .09), (.135, .08, .165), bone(letter + "Leg"), FEET, 8, 14)
        shape.ball((side * .455, .45, .07), (.095, .135, .095), bone(letter + "Hand"), FEET, 8, 14)
    return shape


def file_of_joints():
    file = File()
    for name, (parent, place) in JOINTS.items():
        above = JOINTS[parent][1] if parent else (0, 0, 0)
        node = {"name": name, "translation": [a - b for a, b in zip(place, above)]}
        children = [i for i, other in enumerate(JOINTS) if JOINTS[other][0] == name]
        if children:
            node["children"] = children
        file.add("nodes", node)
    file.json["scenes"][0]["nodes"] = [0]
    return file


def file_of_skin(*parts):
    """Each a shape, its picture, and the colour around it."""
    file = file_of_joints()
    poses = [(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, *(-x for x in JOINTS[name][1]), 1) for name in BONES]
    file.add("skins", {"joints": list(range(len(BONES))), "inverseBindMatrices": file.numbers(poses, "MAT4")})
    skin = file.mesh(*(file.part(shape, file.material("pomm_facial", picture, line, LINE), True) for shape, picture, line in parts))
    node = file.add("nodes", {"name": "skinModel", "translation": [0, .51, 0], "mesh": skin, "skin": 0})
    file.json["scenes"][0]["nodes"].insert(0, node)
    return file


def write_body():
    file = file_of_skin((body(), None, "#8a72ab"))
    add_motions(file, EVERYWHERE, JOINTS)
    file.write(CONTENT / "resources/pomm/pomm.glb")


def write_town_motions():
    file = file_of_joints()
    add_motions(file, TOWN, JOINTS)
    file.write(CHARACTERS / "_models/pomm_town.glb")


# ---- What tells one from the other

# As many pixels as a pomm takes where he stands largest. More would only take memory, and time whenever the town opens.
SKIN = """<?xml-stylesheet type="text/css" href="../../../art/palette.css"?>
<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" class="{family}" viewBox="0 0 1024 1024" width="768" height="768" data-page="own">
  <!-- Written by art/models/pomm.py, with the mark and the face of {name}.svg. -->
  <defs>
    <radialGradient id="belly"><stop offset="0" stop-color="#FFF8EA"/><stop offset=".75" stop-color="#FFF8EA" stop-opacity=".85"/><stop offset="1" stop-color="#FFF8EA" stop-opacity="0"/></radialGradient>
    {defs}
    <clipPath id="map"><path d="M0 0h512v512h-512z"/></clipPath>
    <g id="skin" clip-path="url(#map)"><rect width="512" height="512" class="flat"/>{belly}
      <g transform="translate(256 262) scale(3) translate(-64 -76)">{mark}{cheeks}</g>
      {corners}</g>
  </defs>
  {faces}
</svg>
"""
CHEEKS = '<use xlink:href="../../../art/parts.svg#cheeks"/>'
BLUSH = '<g fill="#FF8C9E" opacity=".85"><ellipse cx="32" cy="84" rx="8" ry="5"/><ellipse cx="96" cy="84" rx="8" ry="5"/></g>'
COOL = {"mint", "lime", "sky"}  # on these skins the usual cheeks are grey
BELLY = '<ellipse cx="256" cy="386" rx="112" ry="86" fill="url(#belly)" opacity=".8"/>'
FACES = {"normal": (0, 512), "asleep": (512, 512), "amazed": (0, 0), "laughing": (512, 0)}


def inside(svg, start):
    """What stands between a tag and its end."""
    found = re.search(start + r"[^>]*>", svg)
    if not found:
        return ""
    depth, at = 1, found.end()
    while depth:
        tag = re.compile(r"<(/?)g\b[^>]*?(/?)>").search(svg, at)
        depth += -1 if tag[1] else 0 if tag[2] else 1
        at = tag.end()
    return svg[found.end():tag.start()]


def write_skin(name, wear, svg, family):
    def corner(x, y, paint):
        return f'<path d="M{x} {y}h60v60h-60z" {paint}/>'
    corners = [corner(0, 0, f'fill="{wear.feet}"' if wear.feet else 'class="deep"')]
    corners += [corner(x, y, f'fill="{color}"') for (x, y), color in zip(((452, 0), (0, 452), (452, 452)), wear.colors)]
    faces = []
    for face, (x, y) in FACES.items():
        drawn = inside(svg, '<g class="v normal"') if face == "normal" else f'<use xlink:href="../../../art/parts.svg#{face}"/>'
        faces.append(f'<g transform="translate({x} {y})"><use xlink:href="#skin"/>'
                     f'<g transform="translate(256 262) scale(3) translate(-64 -76)">{drawn}</g></g>')
    text = SKIN.format(name=name, family=family, defs=re.search(r"<radialGradient.*?</radialGradient>", svg, re.S)[0],
                       cheeks=BLUSH if family in COOL else CHEEKS, belly=BELLY if wear.has_belly else "", mark=inside(svg, '<g id="mark"'),
                       corners="".join(corners), faces="\n  ".join(faces))
    (CHARACTERS / f"_models/{name}_skin.svg").write_text(text.replace('"../../art/', '"../../../art/'))


def write_pomm(name, wear, palette):
    svg = (CHARACTERS / f"{name}.svg").read_text()
    family = re.search(r' class="(\w+)" viewBox', svg)[1]
    line = re.search(rf"\.{family} \.line{{stroke:(#\w+)}}", palette)[1].lower()
    write_skin(name, wear, svg, family)

    models = CHARACTERS / "_models"
    (models / f"{name}_facial.Material.json").write_text(
        f'{{"texture": "{name}_skin", "values": {{"_Gloss": 0.75, "_OutlineWidth": {LINE}, "_OutlineColor": "#ffffff"}}}}\n')
    for quality, detail in DETAILS.items():
        worn = Shape(detail)
        wear.make(worn)
        moved(worn, JOINTS["Top"][1])
        worn.hang(bone("Top"))
        file_of_skin(*((shape, name + "_skin.svg", color) for shape, color in ((body(detail), line), (worn, wear.line or line)))).write(
            models / f"{name}_{quality}.glb")
        (models / f"chara_{quality}_{name}.json").write_text(
            f'{{"template": "pomm", "Animator": {{}}, "CharaModelFaceControl": {{}}, "children": [\n'
            f'    {{"name": "skinModel", "SkinnedMeshRenderer": {{"mesh": "{name}_{quality}", "sharedMaterials": ["{name}_facial"]}}}}\n]}}\n')


write_body()
write_town_motions()
colors = (CONTENT / "art/palette.css").read_text()
for pomm, worn in CAST.items():
    write_pomm(pomm, worn, colors)
