/*
 * Covers the registry that keeps one asset for each concrete type. The tests register small
 * ledgers, which count up when they are told of their registration and down when they are told of
 * their removal, so Registrations shows whether both calls arrived.
 */
using Xunit;

namespace Larkmere.Tests.Core;

public class GlobalDataTests : GameFixture
{
    private abstract class Ledger : DataAsset, IGlobalDataRegisteredCallback, IGlobalDataUnregisteredCallback
    {
        public int Registrations { get; private set; }

        public void OnRegisteredInGlobalData() => Registrations++;
        public void OnUnregisteredFromGlobalData() => Registrations--;
    }

    private sealed class GoldLedger : Ledger;
    private sealed class GrainLedger : Ledger;

    [Fact]
    public void Assets_are_found_by_the_type_under_which_they_stand()
    {
        var gold = DataAsset.Make<GoldLedger>("Gold");
        var grain = DataAsset.Make<GrainLedger>("Grain");
        GlobalData.RegisterData(gold);
        GlobalData.RegisterData(grain);

        Assert.Same(gold, GlobalData.Get<GoldLedger>());
        // Get and TryGet need the exact type, so the base class finds nothing, while GetAll
        // gathers what derives from it. Without a match GetAll gives null, not an empty list.
        Assert.False(GlobalData.TryGet<Ledger>(out _));
        Assert.Equal([gold, grain], GlobalData.GetAll<Ledger>()!);
        Assert.Null(GlobalData.GetAll<ADefinitionsProvider<GoldLedger>>());
        Assert.Equal(1, gold.Registrations);
    }

    [Fact]
    public void A_replaced_asset_cannot_take_the_new_one_out()
    {
        var old = DataAsset.Make<GoldLedger>("Old");
        var present = DataAsset.Make<GoldLedger>("Present");
        GlobalData.RegisterData(old);
        GlobalData.RegisterData(present);

        // Old has lost its place to Present under the same type. Removing it must fail and leave
        // Present registered.
        Assert.False(GlobalData.UnregisterData(old));
        Assert.True(GlobalData.UnregisterData(present));
        Assert.False(GlobalData.IsTypeRegistered<GoldLedger>());
        Assert.Equal(0, present.Registrations);
    }

    [Fact]
    public void What_content_lists_is_there_from_the_start() => Assert.NotNull(GlobalData.Get<SaveKeys>());
}
