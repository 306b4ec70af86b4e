/*
 * Builds the translated line that names a missing research, and for movement also the terrain. The
 * base preset makes the translation with its priority; the two classes here fill in its
 * parameters, both through NewTermParam, which settles the colour.
 */
using Tavu.I2Utils.UniversalTranslation;
using Tavu.Presets;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Words that a research is still needed.</summary>
public sealed class TechnologyLockedInfoPreset : I2UniversalTranslationPreset
{
    /// <summary>
    /// Has to match the name of the parameter in the translated text, or the title has nowhere to
    /// go.
    /// </summary>
    [Authored] public string ResearchParamName = "Research";
    [Authored] public bool SetResearchColor;
    /// <summary>Counts before the colour.</summary>
    [Authored] public ColorStylePreset? ResearchColorStyle;
    [Authored] public Color ResearchColor;

    public I2UniversalTranslation GetUniversalTranslation(string requiredResearchTerm) => GetUniversalTranslation(requiredResearchTerm, Priority);

    /// <summary>
    /// Copies what the base made and replaces its whole parameter list, so parameters set there do
    /// not survive.
    /// </summary>
    public I2UniversalTranslation GetUniversalTranslation(string requiredResearchTerm, int priorityOverride) => GetUniversalTranslation(priorityOverride) with
    {
        LocalizeParams = [NewTermParam(ResearchParamName, requiredResearchTerm, SetResearchColor, ResearchColorStyle, ResearchColor)],
    };

    /// <summary>
    /// Without colouring, style and colour are ignored; with it, a style that is set wins and the
    /// colour serves only when there is none.
    /// </summary>
    internal static ILocalizeParam NewTermParam(string name, string term, bool isColored, ColorStylePreset? style, Color color) =>
        isColored ? new ColoredTermLocalizeParam(name, term, style.OrNull()?.Color ?? color) : new TermLocalizeParam(name, term);
}

/// <summary>Words that a research is still needed to go onto such terrain.</summary>
public sealed class MovementTechnologyLockedInfoPreset : I2UniversalTranslationPreset
{
    [Authored] public string ResearchParamName = "Research";
    [Authored] public bool SetResearchColor;
    /// <summary>Counts before the colour.</summary>
    [Authored] public ColorStylePreset? ResearchColorStyle;
    [Authored] public Color ResearchColor;

    [Authored] public string TileParamName = "Tile";
    [Authored] public bool SetTileColor;
    /// <summary>Counts before the colour.</summary>
    [Authored] public ColorStylePreset? TileColorStyle;
    [Authored] public Color TileColor;

    public I2UniversalTranslation GetUniversalTranslation(string requiredResearchTerm, string tileTerm) =>
        GetUniversalTranslation(requiredResearchTerm, tileTerm, Priority);

    /// <summary>
    /// Research and tile each have their own name, switch, style and colour, so one can be coloured
    /// while the other stays plain.
    /// </summary>
    public I2UniversalTranslation GetUniversalTranslation(string requiredResearchTerm, string tileTerm, int priorityOverride) => GetUniversalTranslation(priorityOverride) with
    {
        LocalizeParams =
        [
            TechnologyLockedInfoPreset.NewTermParam(ResearchParamName, requiredResearchTerm, SetResearchColor, ResearchColorStyle, ResearchColor),
            TechnologyLockedInfoPreset.NewTermParam(TileParamName, tileTerm, SetTileColor, TileColorStyle, TileColor),
        ],
    };
}
