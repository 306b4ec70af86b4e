namespace Engine.Ui;

/// <summary>How a term is translated; without any the plain text in the current language comes back.</summary>
public sealed class TranslateOptions
{
    /// <summary>This and the next are for languages read from the right; those of the game are all read from the left.</summary>
    public bool FixRightToLeft { get; set; } = true;
    public bool IgnoreDigits { get; set; }

    /// <summary>Fills the placeholders from <see cref="ParameterSource"/>.</summary>
    public bool ApplyParameters { get; set; }
    public SceneObject? ParameterSource { get; set; }

    /// <summary>A parameter's value that is a term itself is translated.</summary>
    public bool TermParameters { get; set; }

    /// <summary>The name of another language than the current one.</summary>
    public string? Language { get; set; }
}
