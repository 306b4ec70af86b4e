/*
 * Checks how amounts, titles, colours and affordability appear in displays that are built from
 * templates. The constructor writes currencies, texts and templates to files and restarts, after
 * which the tests copy the templates they need. A CurrencyDisplay is given amounts directly,
 * whereas a CurrencyController follows the displayed value of a pocket in _purse. Silent changes
 * therefore stay unseen until they are applied to that displayed value.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.StateControls.Toggle;
using Xunit;

namespace Larkmere.Tests.Currency;

public class DisplayTests : ContentFixture
{
    private readonly CurrencyDefinitionInt _gold;
    private readonly Wallet _purse = new("purse", new BaseWalletData(), new CurrencySO(), true);

    public DisplayTests()
    {
        // The skin's title Gold is a text key, which the en-US file below turns into Shiny gold.
        Write("assets/money.json", """
            {
              "Gold": { "$type": "CurrencyDefinitionInt", "UniqueID": "gold", "_currencySkin": "GoldSkin" },
              "Ale": { "$type": "CurrencyDefinitionDouble", "UniqueID": "ale", "_currencySkin": "GoldSkin" },
              "GoldSkin": { "$type": "CurrencySkin", "_currencyTitle": "Gold", "colors": { "Main": "#FFCC00" } },
              "Main": { "$type": "CurrencyColorID" }, "Rim": { "$type": "CurrencyColorID" }
            }
            """);
        Write("texts/en-US.json", """{ "Gold": "Shiny gold" }""");
        Write("texts/de-DE.json", """{ "Figures/Thousands": "." }""");
        Write("templates/Price.xml", """
            <object name="Price" rect="center 0 0 100 100">
              <Image Color="#0000FF"/><Text/><ToggleSceneObject OnSceneObject="#Rich"/>
              <CurrencyDisplayWithTotalAmount _valueText="#Price" _AmountCheckToggle="#Price" _TotalAmountOrder="FirstCurrent" _prefix="x"/>
              <object name="Rich"/>
            </object>
            """);
        Write("templates/Counter.xml", """
            <object name="Counter" rect="center 0 0 100 100">
              <CurrencyController/>
              <CurrencyDisplay _valueText="#Number" titleText="#Title" _prefix="+" _suffix="!"
                updatedGraphicColors='[{ "updatedObject": "#Number", "visualId": "Main" }, { "updatedObject": "#Title", "visualId": "Rim" }]'/>
              <CurrencyDisplayPunch AnimatedTransform="#Number"/>
              <object name="Number"><Text/></object><object name="Title"><Text Color="#0000FF"/></object>
            </object>
            """);
        Write("templates/Windows.xml", """
            <object name="Windows"><WindowManager MainCamera="#UiCamera" TopUI="#Top" MainUI="#Main" _windowPositionTranslator="#Main"/>
              <object name="UiCamera"><Camera Orthographic="true" OrthographicSize="4.5" Layers="5"/></object>
              <object name="Main" layer="5" rect="center 0 0 100 100"><Canvas Camera="#UiCamera" PlaneDistance="60"/><WindowPositionTranslator/></object>
              <object name="Top" layer="5" rect="center 0 0 100 100"><Canvas Camera="#UiCamera" PlaneDistance="20"/></object>
            </object>
            """);
        // Restart comes after the files are written and before the first load, so that the assets
        // are found in the new content.
        Restart();
        _gold = Assets.Load<CurrencyDefinitionInt>("Gold")!;
    }

    [Fact]
    public void A_display_dresses_in_its_currency()
    {
        var display = EngineObject.Copy(Assets.Load<CurrencyDisplay>("Counter")!);
        var (number, title) = (Part(display, "Number"), Part(display, "Title"));
        display.UpdateVisual();
        Assert.Equal("N/A", title.Value);

        display.SetAmount(_gold, 12345);
        Assert.Equal(("+12,345!", "Shiny gold"), (number.Value, title.Value));
        // The number takes Main's colour from the skin; the title asks for Rim, which the skin
        // lacks, and keeps the blue of its template.
        Assert.Equal(("#FFCC00", "#0000FF"), (number.Color.ToHex(), title.Color.ToHex()));

        // Gold counts in whole numbers, so a double is refused: the Try form answers false, while
        // SetAmount logs the message that Expect announces beforehand. Neither this nor a null
        // amount makes the display forget its currency, since the plain 7 still works.
        Assert.False(display.TrySetAmount(1.5));
        Host.Expect("Failed to set amount!");
        display.SetAmount(1.5);
        display.SetAmount((ICurrencyAmount?)null);
        display.SetAmount(7);
        Assert.Equal("+7!", number.Value);
    }

    [Fact]
    public void Another_language_writes_amounts_anew_and_no_other_texts()
    {
        var (price, word) = (EngineObject.Copy(Assets.Load<CurrencyDisplay>("Counter")!), EngineObject.Copy(Assets.Load<CurrencyDisplay>("Counter")!));
        price.SetAmount(_gold, 12345);
        Part(word, "Number").Value = "Free";
        price.OnShowView();
        word.OnShowView();

        Localization.Language = "de-DE";

        // The display that was given an amount rewrites its text; the other never had one, so the
        // hand-set word stays. The dot comes from Figures/Thousands in the de-DE file.
        Assert.Equal(("+12.345!", "Free"), (Part(price, "Number").Value, Part(word, "Number").Value));
    }

    [Fact]
    public void A_counter_follows_what_is_seen_of_a_wallet_while_it_is_shown()
    {
        var counter = EngineObject.Copy(Assets.Load<CurrencyController>("Counter")!);
        var number = Part(counter, "Number");
        var told = new List<CurrencyChange<int>>();
        counter.OnIntCurrencyChange += told.Add;
        _purse.AddCurrency(_gold, 5, DirtyFlag.Manual);
        counter.SetWalletAndCurrency(_purse, _gold);
        counter.OnShowView();
        Assert.Equal("+5!", number.Value);

        var gain = _purse.AddCurrencySilent(_gold, 5, DirtyFlag.Manual);
        Assert.Equal("+5!", number.Value);
        gain.ApplyToDisplayValue();
        Assert.Equal("+10!", number.Value);
        Assert.Equal([new(5, 10)], told);

        counter.AutoUpdate = false;
        _purse.AddCurrency(_gold, 1, DirtyFlag.Manual);
        Assert.Equal("+10!", number.Value);
        counter.AutoUpdate = true;
        counter.OnHideView();
        _purse.AddCurrency(_gold, 1, DirtyFlag.Manual);
        // This is still 10 although AutoUpdate was turned on again after a missed coin, so turning
        // it on does not catch up by itself. Showing the view does: 10 + 1 + 1 = 12.
        Assert.Equal("+10!", number.Value);
        counter.OnShowView();
        Assert.Equal("+12!", number.Value);
    }

    [Fact]
    public void A_counter_that_is_struck_comes_to_rest_where_it_was()
    {
        var counter = EngineObject.Copy(Assets.Load<CurrencyController>("Counter")!);
        counter.SetWalletAndCurrency(_purse, _gold);
        counter.OnShowView();
        var place = Part(counter, "Number").Transform;

        _purse.AddCurrency(_gold, 1, DirtyFlag.Manual);
        Host.StepSeconds(0.05f);
        Assert.NotEqual(Vector3.Zero, place.LocalPosition);
        _purse.AddCurrency(_gold, 1, DirtyFlag.Manual);
        // A second hit in mid-swing puts the number back to rest before it starts anew. Otherwise
        // the displaced position could become the new place of rest and the number would drift
        // with repeated hits.
        Assert.Equal(Vector3.Zero, place.LocalPosition);

        Host.StepSeconds(0.05f);
        counter.SceneObject.SetActive(false);
        Host.StepSeconds(1);
        Assert.Equal((Vector3.Zero, Quaternion.Identity), (place.LocalPosition, place.LocalRotation));
    }

    [Fact]
    public void What_is_spent_before_its_coins_have_landed_makes_no_debts()
    {
        var counter = EngineObject.Copy(Assets.Load<CurrencyController>("Counter")!);
        counter.SetWalletAndCurrency(_purse, _gold);
        counter.OnShowView();
        var coins = _purse.AddCurrencySilent(_gold, 10, DirtyFlag.Manual);
        _purse.SpendCurrency(_gold, 7, DirtyFlag.Manual);
        Assert.Equal("+0!", Part(counter, "Number").Value);
        coins.ApplyToDisplayValue();
        // The displayed value lacks the 10 in flight, so spending 7 would take it to -7 and the
        // counter shows 0. When the coins land it is 10 - 7 = 3, not 10, so the shortfall is not
        // dropped.
        Assert.Equal("+3!", Part(counter, "Number").Value);
    }

    [Fact]
    public void A_price_tells_whether_the_player_can_pay()
    {
        new SceneObject("Root").Add<DefaultGame>();
        // The display finds the player's total through this service, so it is registered before
        // the price is shown.
        AGame.RegisterService<ICurrencyManager>(new Bank(_purse));
        var price = EngineObject.Copy(Assets.Load<CurrencyDisplayWithTotalAmount>("Price")!);
        var canPay = price.Require<AToggleableBehaviour>();
        price.OnShowView();
        _purse.SetCurrency(_gold, 120, DirtyFlag.Manual);

        price.SetAmount(_gold, 30);
        Assert.Equal(("x30/x120", true), (price.Require<Text>().Value, canPay.State));

        var loss = _purse.SpendCurrencySilent(_gold, 91, DirtyFlag.Manual);
        Assert.Equal(("x30/x120", true), (price.Require<Text>().Value, canPay.State));
        loss.ApplyToDisplayValue();
        // 120 - 91 = 29 is one short of the price, but text and toggle wait for the displayed
        // value. With the coin added below the purse holds exactly 30, which is enough.
        Assert.Equal(("x30/x29", false), (price.Require<Text>().Value, canPay.State));

        _purse.AddCurrency(_gold, 1, DirtyFlag.Manual);
        Assert.True(canPay.State);
        price.ShowTotalAmount = false;
        price.UpdateText();
        Assert.Equal("x30", price.Require<Text>().Value);
    }

    [Fact]
    public void Coins_from_the_map_set_out_where_it_is_seen()
    {
        new SceneObject("Root").Add<DefaultGame>();
        var windows = EngineObject.Copy(Assets.Load<WindowManager>("Windows")!);
        var mapCamera = new SceneObject("MapCamera").Add<Camera>();
        mapCamera.Transform.Position = new Vector3(0, 10, -10);
        mapCamera.Transform.LocalEulerAngles = new Vector3(45, 0, 0);
        Host.Step(2);
        var place = new Vector3(2, 0, 1);
        Vector3? from = null;
        _purse.GetCurrencyPocket(_gold)!.SignalOnAnimateDifference.AddListener((_, change) => from = change.FromPosition);

        _purse.AddCurrencySilent(_gold, 5, DirtyFlag.Manual).AnimateFromWorldPos(place, mapCamera);

        // 20 is the plane distance of the Top canvas, not the 60 of the Main one. The start point
        // has to cover the same screen position through the window camera as the place does
        // through the tilted map camera, within a tenth of a pixel.
        Assert.Equal(20, from!.Value.Z, 0.01f);
        var (seen, start) = (mapCamera.WorldToScreen(place), windows.MainCamera!.WorldToScreen(from.Value));
        Assert.Equal((seen.X, seen.Y), (start.X, start.Y), (a, b) => MathF.Abs(a.X - b.X) + MathF.Abs(a.Y - b.Y) < 0.1f);
    }

    private static Text Part(Component display, string name) => display.Transform.FindChild(name)!.Require<Text>();

    /// <summary>
    /// Answers with one wallet and throws for the storage and for new custom wallets, so a display
    /// that reached for those would fail the test.
    /// </summary>
    private sealed class Bank(Wallet wallet) : ICurrencyManager
    {
        public Wallet GlobalWallet => wallet;
        public JsonNetDataStorageDirty<CurrencySO> GetCurrencyDataStorage() => throw new NotSupportedException();
        public bool ContainsCustomWallet(string walletID) => false;
        public Wallet GetOrCreateCustomWallet(string walletID) => throw new NotSupportedException();
        public bool DeleteWalletEntry(string walletID, bool disposeWallet) => false;

        public bool TryGetCustomWallet(string walletID, [NotNullWhen(true)] out Wallet? wallet)
        {
            wallet = null;
            return false;
        }
    }
}
