/*
 * Covers the colour and sprite lookups of a currency, against an empty skin made in memory and
 * against the game's own data. The first test pins the fallback values and their log messages. The
 * second goes through the game's currencies and fails where one lacks a sprite, text colour, title
 * or description.
 */
using Xunit;

namespace Larkmere.Tests.Currency;

public class SkinTests : CurrencyFixture
{
    [Fact]
    public void A_use_that_the_skin_does_not_name_has_a_default_that_nobody_overlooks()
    {
        var skin = DataAsset.Make<CurrencySkin>("Plain");
        var glow = DataAsset.Make<CurrencyColorID>("Glow");
        Gold.CurrencySkin = skin;

        // GetColor falls back to magenta and GetSpriteName to a fixed name, and both log it, while
        // TryGetColor just answers false.
        Assert.Equal(new Color(1, 0, 1), Gold.GetColor(glow));
        Assert.Equal("missing", Gold.GetSpriteName(null));
        Assert.False(Gold.TryGetColor(glow, out _));
        Assert.Contains(Host.Log, line => line.Message == "[CurrencySkin](Plain) Color is not defined for Glow - returning default value");
        Assert.Contains(Host.Log, line => line.Message == "[CurrencySkin](Plain) spriteNameID is null - returning default value");
    }

    [Fact]
    public void Every_currency_of_the_game_can_be_shown()
    {
        var uses = new List<CurrencySpriteID>();
        Assets.GetAll(uses);
        // The fixed count keeps the loop below from passing on too few uses, since Assert.All
        // accepts an empty list. A new use means a new number here.
        Assert.Equal(9, uses.Count);
        var text = Assets.Load<CurrencyColorID>("ColourText");
        var inline = Assets.Load<CurrencySpriteNameID>("SpriteInline");

        foreach (var currency in GlobalData.Get<CurrencyDefinitions>().Definitions)
        {
            Assert.All(uses, use => Assert.True(currency.TryGetSprite(use, out _), $"{currency} has no {use.AssetName}"));
            Assert.True(currency.TryGetColor(text, out _), $"{currency} has no colour");
            Assert.NotNull(Assets.Load<Engine.Rendering.Sprite>(currency.GetSpriteName(inline)));
            Assert.NotEqual("", currency.CurrencyTitle);
            Assert.NotEqual("", currency.CurrencyDescription);
        }
    }
}
