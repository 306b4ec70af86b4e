/*
 * Films the currency bar through five scenes: its appearance, a gain, a loss, a lack of gems and a
 * change of the currencies shown. A first wallet is filled and destroyed before the screen is
 * switched on, and a second one then serves the bar. Changes to the money go through the currency
 * manager, while the bar is told directly which currencies to show.
 */
using Engine.Hosting;

namespace Larkmere.Tests.Pictures;

/// <summary>The currency bar while coins fly in, gold is spent and the energy counts down.</summary>
public class CurrencyBarPicture : PictureFixture
{
    [ScreenFact]
    public void Coins_fly_to_the_counter_and_losses_fall_from_it() => Play("CurrencyBarPicture", 1600, 900, host =>
    {
        var (energy, gold, gems) = (Currency("CurrencyEnergy"), Currency("CurrencyGold"), Currency("CurrencyGems"));
        SaveWallet(host, gold, energy);
        host.Find("Screen")!.SetActive(true);
        var bar = host.Find("Screen/CurrencyBar")!.Require<DynamicCurrencyOverlay>();
        var money = OpenWallet();
        bar.OnShowView();

        bar.SetWindowCurrencies([energy, gold, gems]);
        // The pauses add up: the pictures are taken 0.15, 0.55 and 1.05 seconds after the
        // currencies are set.
        Film(host, "1-appears", 0.15f, 0.4f, 0.5f);

        // The silent gain is followed by an animation that starts at the chest, which is what
        // makes the coins fly.
        money.AddCurrencySilent(gold, 250, DirtyFlag.OnEndOfFrame).Animate(host.Find("Screen/Chest")!.Transform);
        Film(host, "2-gain", 0.5f, 0.35f, 0.35f, 0.8f);

        money.SpendCurrency(gems, 30, DirtyFlag.OnEndOfFrame);
        Film(host, "3-loss", 0.15f, 0.4f, 0.4f);

        bar.IndicateNotEnoughCurrency(gems);
        money.AddCurrencySilent(Currency("MaterialHero"), 12, DirtyFlag.OnEndOfFrame).Animate(host.Find("Screen/Chest")!.Transform);
        Film(host, "4-poor", 0.5f, 0.6f);

        bar.SetWindowCurrencies([gold, Currency("CurrencyTicket"), Currency("KeyRare"), Currency("TokenSmall"), Currency("MaterialWarrior")]);
        Film(host, "5-army", 0.3f, 2.5f);
    });

    /// <summary>An evening's wallet, written to its file.</summary>
    private static void SaveWallet(WindowHost host, CurrencyDefinitionInt gold, CurrencyDefinitionInt energy)
    {
        var money = OpenWallet();
        money.SetCurrency(gold, 12480, DirtyFlag.OnEndOfFrame);
        money.SpendCurrency(energy, 7, DirtyFlag.OnEndOfFrame);
        // The changes are marked for the end of the frame, so frames must pass before the manager
        // is destroyed, or they could be lost.
        host.Step(2);
        EngineObject.DestroyNow(((CurrencyManager)money).SceneObject);
    }

    private static ICurrencyManager OpenWallet()
    {
        // The component is added before the service is asked for, so the call below has a manager
        // to return.
        new SceneObject("Bank").Add<CurrencyManagerRegen>();
        return AGame.Service<ICurrencyManager>();
    }

    private static void Film(WindowHost host, string name, params float[] pauses)
    {
        for (var i = 0; i < pauses.Length; i++)
        {
            // The pause comes before the picture, so each value is the time since the picture
            // before it.
            host.StepSeconds(pauses[i]);
            Save(host, $"currency-{name}-{i + 1}");
        }
    }

    private static CurrencyDefinitionInt Currency(string name) => Assets.Load<CurrencyDefinitionInt>(name)!;
}
