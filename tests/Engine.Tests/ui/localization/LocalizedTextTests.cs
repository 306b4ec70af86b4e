/*
 * Checks that a LocalizedText writes the translation of its term into the Text on its object, and
 * does so again when the language changes. UnitName sits on the same object and supplies the value
 * of the placeholder.
 */
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public class UnitName : Component, IParameterProvider
{
    /// <summary>
    /// This gives a term, not a finished text; it is translated in turn, so the unit's name follows
    /// the language as well.
    /// </summary>
    public string? GetParameterValue(string name) => name == "unit" ? "Unit/Bowman" : null;
}

public class LocalizedTextTests : ContentFixture
{
    private readonly Text _text;
    private readonly LocalizedText _localized;

    public LocalizedTextTests()
    {
        Write("texts/en-US.json", """{ "@name": "English", "Tech/Train": "Train a {[unit]}", "Unit/Bowman": "Bowman" }""");
        Write("texts/de-DE.json", """{ "@name": "German", "Tech/Train": "{[unit]} ausbilden", "Unit/Bowman": "Bogenschütze" }""");
        var label = new SceneObject("Label", null, rect: true);
        label.Add<UnitName>();
        _localized = label.Add<LocalizedText>();
        _text = label.Require<Text>();
    }

    [Fact]
    public void The_text_follows_the_term_and_the_language_with_parameters_from_its_object()
    {
        _localized.Term = "Tech/Train";
        Assert.Equal("Train a Bowman", _text.Value);
        Localization.Language = "German";
        Assert.Equal("Bogenschütze ausbilden", _text.Value);
    }

    [Fact]
    public void Switched_off_or_without_a_term_it_leaves_the_text_alone()
    {
        _text.Value = "typed";
        Localization.Language = "German";
        Assert.Equal("typed", _text.Value);

        _localized.IsEnabled = false;
        _localized.Term = "Unit/Bowman";
        Localization.Language = "English";
        Assert.Equal("typed", _text.Value);

        // Switching it on catches up with the term that was set while it was off.
        _localized.IsEnabled = true;
        Assert.Equal("Bowman", _text.Value);
    }
}
