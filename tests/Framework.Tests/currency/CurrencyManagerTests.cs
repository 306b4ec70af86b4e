/*
 * Checks what the currency manager keeps across a restart, and how it comes up. A test opens the
 * manager, changes wallets with DirtyFlag.OnEndOfFrame, steps the host so that the save happens,
 * calls Restart and opens a new manager on what was saved. Open loads synchronously and returns
 * the registered service, while the background test uses Add directly and waits for the
 * registration.
 */
using Xunit;

namespace Larkmere.Tests.Currency;

public class CurrencyManagerTests : GameFixture
{
    private CurrencyDefinitionInt Gold => Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!;

    [Fact]
    public void The_player_starts_with_the_authored_amounts_and_finds_the_rest_again()
    {
        var manager = Open();
        Assert.Equal(500, manager.GetCurrencyPocket<int>(Gold)!.Value);
        Assert.Equal("Gold", Assert.Single(manager.GetCurrencyDataStorage().Data.GlobalWalletData.CurrencyPocketSOs!).CurrencyID);
        manager.SpendCurrency(Gold, 30, DirtyFlag.OnEndOfFrame);
        manager.GetOrCreateCustomWallet("guild").AddCurrency(Gold, 3, DirtyFlag.OnEndOfFrame);
        Host.Step(2);

        Restart();
        manager = Open();

        Assert.Equal(470, manager.GetCurrencyPocket<int>(Gold)!.DisplayValue);
        Assert.True(manager.TryGetCustomWallet("guild", out var guild));
        // A custom wallet starts with the authored 500 as well, so adding 3 gives 503.
        Assert.Equal(503, guild.GetCurrencyPocket<int>(Gold)!.Value);
        Assert.Same(guild, manager.GetOrCreateCustomWallet("guild"));
    }

    [Fact]
    public void A_deleted_wallet_stays_deleted()
    {
        var manager = Open();
        manager.GetOrCreateCustomWallet("guild").AddCurrency(Gold, 3, DirtyFlag.OnEndOfFrame);
        Host.Step(2);

        Assert.True(manager.DeleteWalletEntry("guild", true));
        Assert.False(manager.DeleteWalletEntry("guild", true));
        Host.Step(2);
        Restart();

        manager = Open();
        Assert.False(manager.ContainsCustomWallet("guild"));
        // A recreated wallet holds the authored 500. Had the deleted one come back, it would hold
        // 503 and could pay 501.
        Assert.False(manager.GetOrCreateCustomWallet("guild").HasEnoughCurrency(Gold, 501));
    }

    [Fact]
    public void Saved_debts_are_forgiven_where_the_game_says_so()
    {
        Open().SetCurrency(Gold, -7, DirtyFlag.OnEndOfFrame);
        Host.Step(2);
        Restart();

        var manager = Open(forgiving: true);

        Assert.Equal(0, manager.GetCurrencyPocket<int>(Gold)!.Value);
        // The debt of 7 is raised to 0 on load, and this correction leaves the storage marked
        // Manual.
        Assert.Equal(DirtyFlag.Manual, manager.GetCurrencyDataStorage().DirtyFlag);
    }

    [Fact]
    public void A_file_read_in_the_background_becomes_a_wallet_on_the_main_thread()
    {
        Open().SetCurrency(Gold, 7, DirtyFlag.OnEndOfFrame);
        Host.Step(2);
        Restart();
        var mainThread = Environment.CurrentManagedThreadId;
        var thread = 0;
        AGame.WhenService<ICurrencyManager>().Then(ready =>
        {
            ready.GetOrCreateCustomWallet("guild");
            thread = Environment.CurrentManagedThreadId;
        });

        ICurrencyManager manager = Add(async: true);
        Assert.False(AGame.IsServiceRegistered<ICurrencyManager>());
        // The instance exists but is not registered while the file is being read, and using its
        // wallets that early throws.
        Assert.Throws<InvalidOperationException>(() => manager.ContainsCustomWallet("guild"));

        Assert.True(Host.StepUntil(() => AGame.IsServiceRegistered<ICurrencyManager>()));
        Assert.Equal(mainThread, thread);
        Assert.Equal(7, manager.GetCurrencyPocket<int>(Gold)!.Value);
    }

    private static ICurrencyManager Open(bool forgiving = false)
    {
        Add(forgiving: forgiving);
        return AGame.Service<ICurrencyManager>();
    }

    private static Bank Add(bool async = false, bool forgiving = false)
    {
        var place = new SceneObject("Bank");
        // The object is inactive while the component is added and set up, so that the manager
        // wakes with its currencies and load mode in place.
        place.SetActive(false);
        var bank = place.Add<Bank>();
        bank.Set(async, forgiving);
        place.SetActive(true);
        return bank;
    }

    /// <summary>The service with one currency.</summary>
    private sealed class Bank : CurrencyManager
    {
        public void Set(bool async, bool forgiving)
        {
            CurrencyDefinitions = [Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!];
            UseAsyncLoad = async;
            SetNegativeValuesToZero = forgiving;
        }
    }
}
