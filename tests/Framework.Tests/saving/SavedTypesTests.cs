/*
 * Passes a Wallet through its JSON text to check the names that stand there for classes,
 * definitions and assets. The constructor opens one store without a key; the tests feed it text
 * with ExternalLoadData or take its own text from ExternalSaveData, and then look at Data. The
 * type binder and the missing-member switch are static, so a change to them reaches beyond the
 * store under test, while a dictionary or a serializer can be given to a single store.
 */
using Newtonsoft.Json;
using Xunit;

namespace Larkmere.Tests.Saving;

/// <summary>How classes, definitions and assets are named in save files.</summary>
public class SavedTypesTests : SaveFixture
{
    private readonly JsonNetDataStorage<Wallet> _store;

    public SavedTypesTests() => _store = new("wallet", null, autoLoad: true);

    [Fact]
    public void A_derived_class_is_written_with_its_short_name()
    {
        _store.Data.Coins.AddRange([new Coin(), new OldCoin(), new Stack<int> { Height = 3 }]);
        var text = _store.ExternalSaveData(true, false);
        // A plain Coin needs no $type, as it is the declared element type of the list; the other
        // two do. For a generic class the name of the type argument follows the short name, which
        // gives "testStack, Int32".
        Assert.Contains("""[{"Worth":0},{"$type":"testOldCoin","Year":0,"Worth":0},{"$type":"testStack, Int32","Height":3,"Worth":0}]""", text);

        // With false the text goes into a new Wallet, so the Stack found below was read from the
        // text and is not the one added above.
        _store.ExternalLoadData(text, false, true);

        Assert.Equal(3, Assert.IsType<Stack<int>>(_store.Data.Coins[2]).Height);
    }

    [Theory]
    [InlineData("testGone")]
    [InlineData("System.IO.FileInfo, System.IO.FileSystem")]
    [InlineData("Levels.VevIvaz, Larkmere")]
    [InlineData("testStack, FileInfo")]
    public void An_element_of_an_unknown_or_foreign_class_is_left_out(string type)
    {
        Host.Expect("IGNORING");

        // The bad element stands between two good ones and before Gold, so the read must skip that
        // whole object and carry on.
        _store.ExternalLoadData($$"""{"Coins":[{"Worth":1},{"$type":"{{type}}","Worth":2},{"Worth":3}],"Gold":8}""", true, true);

        Assert.Equal([1, 3], _store.Data.Coins.Select(coin => coin.Worth));
        Assert.Equal(8, _store.Data.Gold);
    }

    [Fact]
    public void An_old_name_is_read_but_no_longer_written()
    {
        AJsonNetDataStorage.SerializationBinder.BindNameToTypeOnly("penny", typeof(OldCoin));

        _store.ExternalLoadData("""{"Coins":[{"$type":"penny","Year":7}]}""", true, true);

        Assert.IsType<OldCoin>(_store.Data.Coins[0]);
        Assert.Contains("testOldCoin", _store.ExternalSaveData(true, false));
    }

    [Fact]
    public void Definitions_are_saved_by_their_id_even_when_they_are_gone()
    {
        var isles = DataAsset.Make<Isles>("Isles");
        GlobalData.RegisterData(isles);
        Host.Expect("Creating Invalidated instance");

        _store.ExternalLoadData("""{"Home":"Sunken Isle"}""", true, true);
        var home = _store.Data.Home!;

        Assert.False(home.IsValid);
        // The read has left a placeholder under the missing id. GetDefinition hands out that same
        // object, TryGetDefinition refuses it, and its id is written back unchanged.
        Assert.Same(home, isles.GetDefinition("Sunken Isle"));
        Assert.Contains("\"Home\":\"Sunken Isle\"", _store.ExternalSaveData(true, false));
        Assert.False(isles.TryGetDefinition<Isle>("Sunken Isle", out _));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_object_where_an_asset_belongs_is_passed_over(bool isDefinition)
    {
        if (isDefinition)
            GlobalData.RegisterData(DataAsset.Make<Isles>("Isles"));
        Host.Expect("must be a text");

        Assert.False(_store.ExternalLoadData("""{"Gold":1,"Home":{"Gold":9,"Coins":[{"Worth":1}]},"Owner":"Mara"}""", true, true));

        // Gold 9 and the coin inside the passed-over object must not leak into the Wallet, while
        // Owner, which comes after it, is still read.
        Assert.Equal((1, "Mara", 0), (_store.Data.Gold, _store.Data.Owner, _store.Data.Coins.Count));
    }

    [Fact]
    public void Each_store_names_assets_by_its_own_dictionary()
    {
        var isle = DataAsset.Make<Isle>("Vale");
        var names = new DataAssetDictionary();
        // The isle gets two names here; the one entered first is written.
        names.AddEntry("v", isle);
        names.AddEntry("other", isle);
        using var store = new JsonNetDataStorage<Wallet>("map", null, names, autoLoad: false);
        store.Data.Home = isle;

        var text = store.ExternalSaveData(true, false);
        Assert.Contains("\"Home\":\"v\"", text);
        store.Data.Home = null;
        store.ExternalLoadData(text, true, true);
        Assert.Same(isle, store.Data.Home);

        Host.Expect("unable to translate");
        // Serialize is given no dictionary, so the isle has no name there and becomes null.
        Assert.Contains("\"Home\":null", JsonNetDataStorageUtils.Serialize(store.Data));
    }

    [Fact]
    public void An_unknown_member_is_ignored_or_ends_the_read_with_a_warning()
    {
        const string text = """{"Gold":1,"Silver":2,"Owner":"Mara"}""";
        _store.ExternalLoadData(text, true, true);
        Assert.Equal("Mara", _store.Data.Owner);

        AJsonNetDataStorage.WarnAboutMissingMember = true;
        _store.ExternalLoadData(text, false, true);

        // The read stops at Silver: Gold came before it and is 1, Owner comes after it and has the
        // default of the new Wallet instead of Mara.
        Assert.Equal((1, "Keeper"), (_store.Data.Gold, _store.Data.Owner));
    }

    [Fact]
    public void A_store_with_a_serializer_of_its_own_leaves_the_others_alone()
    {
        var serializer = AJsonNetDataStorage.CreateSerializer();
        serializer.DefaultValueHandling = DefaultValueHandling.IgnoreAndPopulate;
        using var match = new JsonNetDataStorage<Wallet>("match", null, serializer, autoLoad: false);
        match.Data.Gold = 0;
        _store.Data.Gold = 0;

        Assert.DoesNotContain("Gold", match.ExternalSaveData(true, false));
        Assert.Contains("\"Gold\":0", _store.ExternalSaveData(true, false));
    }
}
