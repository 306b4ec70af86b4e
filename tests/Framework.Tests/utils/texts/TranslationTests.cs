/*
 * Covers the values that go into translated texts: localised parameters, their provider,
 * translation presets, currency amounts and the rich text builder. The constructor writes an
 * English and a German file, and the German sentence names its parameters in reverse order, so
 * filling them by position instead of by name would fail. Language changes in a test show which
 * values are translated only when they are read.
 */
using Engine.Ui;
using Tavu.I2Utils;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.I2Utils.UniversalTranslation.CurrencySystem;
using Tavu.Presets;
using Xunit;

namespace Larkmere.Tests.Utils;

public class TranslationTests : ContentFixture
{
    public TranslationTests()
    {
        Write("texts/en-US.json", """{ "@name": "English (United States)", "City": "City", "Found": "{[who]} founds {[what]}" }""");
        Write("texts/de-DE.json", """{ "@name": "Deutsch", "City": "Stadt", "Found": "{[what]} wird gegründet von {[who]}" }""");
        Preferences.SetText("Language", "English (United States)");
    }

    [Fact]
    public void Parameters_follow_the_language()
    {
        // The parameters are created in English but asked again in German, so they must keep the
        // term and not its translation.
        ILocalizeParam city = new TermLocalizeParam("what", "City");
        ILocalizeParam red = new ColoredTermLocalizeParam("what", "City", new Color(1, 0, 0, 0.5f));
        Assert.Equal("City", city.GetParamValue());
        Localization.Language = "Deutsch";
        Assert.Equal("Stadt", city.GetParamValue());
        Assert.Equal("<color=#FF0000>Stadt</color>", red.GetParamValue());
        Assert.Equal("5", new IntLocalizeParam("n", 5).GetParamValue());
    }

    [Fact]
    public void A_text_takes_its_parameters_from_a_list_by_name()
    {
        // "City" is a term itself and becomes "Stadt" in German, whereas "Ana" matches no term and
        // stays as it is.
        var values = new Dictionary<string, string> { ["who"] = "Ana", ["what"] = "City" };
        Assert.Equal("Ana founds City", new LocalizedString("Found").WithLocalizedParameters(values));
        Localization.Language = "Deutsch";
        Assert.Equal("Stadt wird gegründet von Ana", new LocalizedString("Found").WithLocalizedParameters(values));
    }

    [Fact]
    public void Of_two_parameters_with_one_name_the_first_counts()
    {
        var provider = new SceneObject().Add<I2UniversalParamProvider>();
        // Without parameters, or without one of that exact name, the answer is null. Case matters,
        // so "A" does not find "a".
        Assert.Null(provider.GetParameterValue("a"));
        provider.Params = [new StringLocalizeParam("b", "x"), new IntLocalizeParam("a", 1), new IntLocalizeParam("a", 2)];
        Assert.Equal("1", provider.GetParameterValue("a"));
        Assert.Null(provider.GetParameterValue("A"));
    }

    [Fact]
    public void A_preset_gives_its_term_with_the_colour_of_its_style()
    {
        var preset = DataAsset.Make<I2UniversalTranslationPreset>("Locked");
        preset.Term = "City";
        preset.Priority = 3;
        preset.TextColor = Color.Black;
        Assert.Equal(Color.Black, preset.GetUniversalTranslation().TextColor);
        Assert.Equal(3, preset.GetUniversalTranslation().Priority);

        // Once a style is set, its colour replaces the TextColor of the preset, which was black
        // until now.
        preset.ColorStyle = DataAsset.Make<ColorStylePreset>("Warning");
        preset.ColorStyle.Color = new Color(1, 0.5f, 0);
        // The argument overrides the preset's own priority of 3. In the comparison below 3 sorts
        // before 7, and an object of another type counts as equal.
        var translation = preset.GetUniversalTranslation(7);
        Assert.Equal(new Color(1, 0.5f, 0), translation.TextColor);
        Assert.Equal(7, translation.Priority);
        Assert.True(preset.GetUniversalTranslation().CompareTo(translation) < 0);
        Assert.Equal(0, translation.CompareTo("something else"));
    }

    /// <summary>
    /// The plus sign appears for positive amounts only: 5 becomes +5, -1234 keeps its minus and 0
    /// stays bare. The third row also names a text colour but switches it off, so no tag is
    /// written. Without an icon colour, the sprite tag has no colour attribute.
    /// </summary>
    [Theory]
    [InlineData(5, """, "_boldText": true, "_showNumberSign": true, "_textColorID": "Text", "_spriteNameID": "Small", "_iconColorID": "Icon" """,
        "<b><color=#FFFF00>+5</color></b> <sprite name=\"coin\" color=#FFFFFF>")]
    [InlineData(-1234, """, "_showNumberSign": true, "_spriteNameID": "Small" """, "-1234 <sprite name=\"coin\">")]
    [InlineData(0, """, "_showNumberSign": true, "_textColorID": "Text", "_changeTextColor": false """, "0")]
    [InlineData(12, "", "12")]
    public void Amounts_are_written_as_their_preset_says(int amount, string preset, string expected)
    {
        // With two dollar signs only doubled braces insert a value, so the single braces of the
        // JSON stay as they are. The inserted fragment follows "$type" and must therefore start
        // with a comma or be empty.
        Write("assets/money.json", $$"""
            {
              "Text": { "$type": "CurrencyColorID" }, "Icon": { "$type": "CurrencyColorID" }, "Small": { "$type": "CurrencySpriteNameID" },
              "Gold": { "$type": "CurrencyDefinitionInt", "_currencySkin": "GoldSkin" },
              "GoldSkin": { "$type": "CurrencySkin", "colors": { "Text": "#FFFF00", "Icon": "#FFFFFF" }, "_spriteNames": { "Small": "coin" } },
              "Price": { "$type": "UTCurrencyAmountParamSOPreset"{{preset}} }
            }
            """);
        // The assets loaded below are defined in the file just written, so the restart has to come
        // after the writing.
        Restart();
        var look = Assets.Load<UTCurrencyAmountParamSOPreset>("Price")!;
        var gold = Assets.Load<CurrencyDefinitionInt>("Gold");
        Assert.Equal(expected, new CurrencyAmountLocalizeParam("price", new CurrencyAmountInt(gold, amount), look).GetParamValue());
        // An amount without a currency is written as the plain number, whatever signs, colours or
        // sprites the preset asks for.
        Assert.Equal(amount.ToString(), look.GetParamValue(new CurrencyAmountInt().Add(amount)));
    }

    [Fact]
    public void A_builder_exports_what_was_written_until_it_is_cleared()
    {
        // The cached builder is shared, so Reset clears whatever an earlier user left in it.
        var builder = RichTextBuilder.CachedBuilder.Reset().BeginColorRGBA(new Color(1, 0, 0, 0)).AddText("x");
        Assert.Equal("<color=#FF000000>x", builder.Export(false));
        // Passing true returns the text first and empties the builder afterwards, which is why the
        // next export is empty.
        Assert.Equal("<color=#FF000000>x", builder.Export(true));
        Assert.Equal("", builder.Export(false));
    }
}
