/*
 * Checks the components that write translations into a Text: joined formats, one translation with
 * its own colour, and single values beside a LocalizedText. The constructor writes two small
 * language files, selects English and creates the text that the tests attach their components to.
 * Changing Localization.Language must then update the shown text without another call.
 */
using Engine.Ui;
using Tavu.I2Utils;
using Tavu.I2Utils.UniversalTranslation;
using Xunit;

namespace Larkmere.Tests.Utils;

public class ShownTranslationTests : ContentFixture
{
    private readonly Text _text;

    public ShownTranslationTests()
    {
        Write("texts/en-US.json", """{ "@name": "English (United States)", "Attack": "Attack", "Level": "Level {[n]}" }""");
        Write("texts/de-DE.json", """{ "@name": "Deutsch", "Attack": "Angriff", "Level": "Stufe {[n]}" }""");
        Preferences.SetText("Language", "English (United States)");
        _text = new SceneObject("Text", null, rect: true).Add<Text>();
    }

    [Fact]
    public void Several_texts_are_joined_in_order_and_follow_the_language()
    {
        var format = _text.Add<I2FormatTranslations>();
        format.Text = _text;
        format.SetTranslations(new I2UniversalTranslation("Attack") { ChangeColor = true, TextColor = new Color(1, 0, 0, 0.5f) },
            new I2UniversalTranslation("Level", 0, [new IntLocalizeParam("n", 3)]));
        // The colour tag carries only red, green and blue, so the alpha of 0.5 does not appear in
        // it.
        Assert.Equal("<color=#FF0000>Attack</color>: Level 3", _text.Value);
        Localization.Language = "Deutsch";
        Assert.Equal("<color=#FF0000>Angriff</color>: Stufe 3", _text.Value);

        format.Format = "{[2]} x {[1]}";
        format.SetTranslations(new I2FormatTranslations.FormatParam(new IntLocalizeParam("n", 5)), new I2FormatTranslations.FormatParam(new I2UniversalTranslation("Attack")));
        Assert.Equal("5 x Angriff", _text.Value);
    }

    [Fact]
    public void A_format_with_too_many_places_warns()
    {
        var format = _text.Add<I2FormatTranslations>();
        format.Text = _text;
        // The standard format has two places and only one translation is given. The second place
        // is left empty and exactly one warning is logged.
        format.SetTranslations(new I2UniversalTranslation("Attack"));
        Assert.Equal("Attack: ", _text.Value);
        Assert.Contains("Trying to set more translations (2) than possible for set format \"{[1]}: {[2]}\"", Assert.Single(Host.Log, entry => entry.Kind == LogKind.Warning).Message);
    }

    [Fact]
    public void A_text_gets_its_colour_back()
    {
        _text.Color = Color.Black;
        var owner = new SceneObject();
        // The owner is inactive while it is wired up and given its translation, so this also
        // proves that a translation set beforehand is shown on activation.
        owner.SetActive(false);
        var shown = owner.Add<I2UniversalTranslationBehaviour>();
        shown.Text = _text;
        shown.Localize = _text.Add<LocalizedText>();

        shown.SetTranslation(new I2UniversalTranslation("Attack", 0, []) { ChangeColor = true, TextColor = Color.White });
        owner.SetActive(true);
        Assert.Equal(("Attack", Color.White), (_text.Value, _text.Color));
        // An empty parameter list needs no provider, so none may have been added to the text.
        Assert.Null(_text.Get<I2UniversalParamProvider>());
        shown.SetTranslation(new I2UniversalTranslation("Level", 0, [new IntLocalizeParam("n", 2)]));
        // This translation does not ask for a colour, so the black that the text had at first must
        // return instead of the white of the previous one.
        Assert.Equal(("Level 2", Color.Black), (_text.Value, _text.Color));
        shown.SetTranslation(new I2UniversalTranslation(""));
        Assert.Equal("", _text.Value);
    }

    [Fact]
    public void A_single_value_fills_the_text_beside_it()
    {
        _text.Add<LocalizedText>().Term = "Level";
        var number = _text.Add<I2SingleIntParam>();
        number.Value = 7;
        Assert.Equal("Level 7", _text.Value);
        // The number has to go first, or it could still answer for the parameter that the word is
        // meant to fill.
        EngineObject.DestroyNow(number);

        var word = _text.Add<I2SingleStringParam>();
        // With the check on, a value answers only to its own name. As "other" is not "n", the mark
        // stays in the text unfilled.
        word.CheckParamName = true;
        word.ParamName = "other";
        word.Value = "x";
        Assert.Equal("Level {[n]}", _text.Value);
        word.ParamName = "n";
        word.Value = "y";
        Assert.Equal("Level y", _text.Value);
    }
}
