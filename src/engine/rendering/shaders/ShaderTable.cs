/*
 * Answers what a shader name is made of and what a keyword changes. The static constructor indexes
 * Rows by name for Find, and extends KeywordSwitches with one keyword for each entry of LayerModes
 * before SwitchesOf can read it. Unknown names don't throw: Find returns null, and SwitchesOf an
 * empty span, because the missing array converts to one. Both lookups compare names exactly,
 * including case.
 */
using System;
using System.Collections.Generic;
using static Engine.Rendering.Blending;
using static Engine.Rendering.ShaderProgram;
using static Engine.Rendering.ShaderSwitch;

namespace Engine.Rendering;

/// <summary>The one table from the shader names of materials to programs, preset switches and passes, and from keywords to switches.</summary>
internal static class ShaderTable
{
    /// <summary>
    /// A row that leaves out PassCount and TwoSided gets one pass and two sides, so the Lit rows
    /// must opt out of the latter. The Layer presets are 1 plus an index into LayerModes: 1 + 10 is
    /// OVERLAY and 1 + 6 is SCREEN. Reordering that list without adjusting these numbers would
    /// change how the rows blend.
    /// </summary>
    private static readonly ShaderInfo[] Rows =
    [
        new("Lit", Lit, Opaque, TwoSided: false),
        new("Lit/Blended", Lit, Alpha, TwoSided: false),
        new("Lit/Water", Lit, Opaque, TwoSided: false) { Presets = [(Nature, 1)] },
        new("Lit/Leaves", Lit, Opaque, TwoSided: false) { Presets = [(Nature, 2)] },

        new("Plain", Plain, Opaque),
        new("Plain/Blended", Plain, Alpha),
        new("Plain/Through", Plain, Alpha) { IgnoresDepth = true },
        new("Plain/Additive", Plain, Additive),
        new("Plain/Clouds", Plain, Alpha) { Presets = [(Nature, 3)] },
        new("Plain/Growing", Plain, Alpha) { Presets = [(Nature, 4)] },

        new("Sprites/Default", Interface, FromMaterial),
        new("Interface/Text", Interface, Alpha),
        new("Interface/Multiply", Interface, Multiply),
        new("Interface/Overlay", Interface, ReadsPicture) { Presets = [(Layer, 1 + 10)] },
        new("DynamicMaterial/ColorOperation/NoAlphaAdditive", Interface, FromMaterial),
        new("DynamicMaterial/ColorOperation/Multiply", Interface, Multiply),
        new("DynamicMaterial/ColorOperation/Overlay", Interface, ReadsPicture) { Presets = [(Layer, 1 + 10)] },
        new("DynamicMaterial/ColorOperation/MaskShiny/NoAlphaAdditive", Interface, FromMaterial),
        new("DynamicMaterial/ColorOperation/MaskShiny/Multiply", Interface, Multiply),
        new("DynamicMaterial/ColorOperation/MaskShiny/Overlay", Interface, ReadsPicture) { Presets = [(Layer, 1 + 10)] },
        new("DynamicMaterial/LayerBlendModes", Interface, ReadsPicture) { Presets = [(Layer, 1 + 6)] },
        new("wd/AlphaMaskRepeat", Interface, FromMaterial) { Presets = [(Effect, 1)] },
        new("wd/anim/ClipRotation", Interface, FromMaterial) { Presets = [(Effect, 2)] },
        new("wd/anim/InfiniteMove2", Interface, FromMaterial) { Presets = [(Effect, 3)] },
        new("wd/anim/FireSheet", Interface, FromMaterial) { Presets = [(Effect, 4)] },
        new("Interface/Paint", Interface, Alpha) { Presets = [(Effect, 5)] },
        new("Interface/Colorized", Interface, Alpha) { Presets = [(Effect, 6)] },
        new("Interface/Rendered", Interface, Alpha) { Presets = [(Effect, 7)] },
        new("Interface/Sky", Interface, Alpha) { Presets = [(Effect, 8)] },

        // Pass 0 scales down, then come a horizontal and a vertical pass for each of three kernel sizes.
        new("Blur", Blur, Opaque, PassCount: 7),
        new("Hole", Hole, Alpha),
    ];

    /// <summary>
    /// One keyword may set several switches: BASIC stands for three that also have keywords of
    /// their own. The keywords for layer modes are added by the static constructor.
    /// </summary>
    private static readonly Dictionary<string, (ShaderSwitch Switch, int Value)[]> KeywordSwitches = new()
    {
        ["TINT"] = [(Tint, 1)],
        ["BRIGHTNESS_ADDITIVE"] = [(BrightnessAdd, 1)],
        ["BRIGHTNESS_MULTIPLY"] = [(BrightnessMultiply, 1)],
        ["SATURATION"] = [(Saturation, 1)],
        ["CONTRAST"] = [(Contrast, 1)],
        ["HUE"] = [(Hue, 1)],
        ["BASIC"] = [(Tint, 1), (BrightnessAdd, 1), (BrightnessMultiply, 1)],
        ["ADVANCED"] = [(Saturation, 1), (Contrast, 1), (Hue, 1)],
        ["ALPHA_MASK"] = [(Mask, 1)],
        ["SHINY"] = [(Shiny, 1)],
        ["GAMMA_CORRECTION"] = [(GammaCorrection, 1)],
    };

    /// <summary>The layer blend modes in the order of their numbers.</summary>
    internal static readonly string[] LayerModes =
    [
        "DARKEN", "MULTIPLY", "COLORBURN", "LINEARBURN", "DARKERCOLOR", "LIGHTEN", "SCREEN", "COLORDODGE", "LINEARDODGE",
        "LIGHTERCOLOR", "OVERLAY", "SOFTLIGHT", "HARDLIGHT", "VIVIDLIGHT", "LINEARLIGHT", "PINLIGHT", "HARDMIX", "DIFFERENCE",
        "EXCLUSION", "SUBTRACT", "DIVIDE", "HUE", "SATURATION", "COLOR", "LUMINOSITY",
    ];

    /// <summary>
    /// Starts empty and is filled by the static constructor, which runs after all the field
    /// initializers, so Rows is complete by then.
    /// </summary>
    private static readonly Dictionary<string, ShaderInfo> ByName = [];

    static ShaderTable()
    {
        // Add throws on a repeated name, and a throw here makes the whole class unusable; each row
        // therefore needs a name of its own.
        foreach (var row in Rows)
            ByName.Add(row.Name, row);
        // DARKEN, at index 0, sets Layer to 1, which leaves 0 for no layer mode; LUMINOSITY, the
        // last, sets 25. The prefix is needed because HUE and SATURATION are also plain keywords,
        // and Add would throw on the second entry.
        for (var i = 0; i < LayerModes.Length; i++)
            KeywordSwitches.Add("BLENDMODES_MODE_" + LayerModes[i], [(Layer, 1 + i)]);
    }

    /// <summary>
    /// The table itself in the order written above, not a copy.
    /// </summary>
    public static IReadOnlyList<ShaderInfo> All => Rows;

    public static ShaderInfo? Find(string name) => ByName.GetValueOrDefault(name);

    /// <summary>What a keyword switches while it is on; nothing for keywords that no program knows.</summary>
    public static ReadOnlySpan<(ShaderSwitch Switch, int Value)> SwitchesOf(string keyword) => KeywordSwitches.GetValueOrDefault(keyword);
}
