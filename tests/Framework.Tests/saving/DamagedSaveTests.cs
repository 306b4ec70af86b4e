/*
 * Damages save files or JSON texts in chosen ways and checks what a store still gets out of them.
 * Tests on files go through the encrypted save and its copy, where one good file is enough. Tests
 * on texts hand JSON straight to ExternalLoadData, whose result tells whether the text was read
 * without an error.
 */
using System.IO;
using Tavu.Timer;
using Xunit;

namespace Larkmere.Tests.Saving;

/// <summary>One damaged file costs nothing, since there is a copy. When both are damaged, whatever stands in a file: what can be read of it stays, and the game starts.</summary>
public class DamagedSaveTests : SaveFixture
{
    [Fact]
    public void One_changed_bit_costs_nothing_wherever_it_is()
    {
        Host.Expect("");
        var store = Open();
        store.Data.Gold = 42;
        store.Data.Coins.AddRange(Enumerable.Range(1, 9).Select(worth => new Coin { Worth = worth }));
        store.Save();
        foreach (var file in new[] { SaveFile, CopyFile })
        {
            var whole = File.ReadAllBytes(file);
            // A step of 7 is shorter than a byte, so each byte is hit at least once, and the
            // position within the byte shifts each time: 0, 7, 6, 5 and so on.
            for (var bit = 0; bit < whole.Length * 8; bit += 7)
            {
                var damaged = whole.ToArray();
                damaged[bit / 8] ^= (byte)(1 << bit % 8);
                File.WriteAllBytes(file, damaged);

                using var again = new JsonNetDataStorage<Wallet>("wallet", Key, autoLoad: true);

                Assert.Equal((42, 9, false), (again.Data.Gold, again.Data.Coins.Count, again.WasDamaged));
                // The file is made whole before the next round, so that there is never more than
                // one damaged file at a time.
                File.WriteAllBytes(file, whole);
            }
        }
    }

    [Fact]
    public void The_copy_takes_the_place_of_a_file_that_is_damaged_or_gone_or_cannot_be_opened()
    {
        var store = Open();
        store.Data.Gold = 42;
        store.Save();
        Host.Expect("Unable to Decrypt");

        File.WriteAllText(SaveFile, "damaged");
        Assert.Equal(42, Reload().Gold);
        // Loading also repairs: the good copy is written over the damaged file, whose content
        // moves to the backup.
        Assert.Equal(File.ReadAllBytes(CopyFile), File.ReadAllBytes(SaveFile));
        Assert.Equal("damaged", File.ReadAllText(BackupFile));

        File.Delete(SaveFile);
        Assert.Equal(42, Reload().Gold);

        store.Save();
        using (new FileStream(SaveFile, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Equal(42, Reload().Gold);

        // The copy has to go as well, or the next load would bring back the 42.
        store.DeleteData();
        Assert.Equal(500, Reload().Gold);
    }

    /// <summary>
    /// The number left tells how far the damage reaches. With 2, the bad record alone is dropped
    /// and wood is still read; with 1, reading ends there and wood is lost; with 3, a record with a
    /// null id is kept. Where isTold is true, the load reports an error and returns false.
    /// </summary>
    [Theory]
    [InlineData("null", 2, false)]
    [InlineData("{}", 2, true)]
    [InlineData("""{"$type":"testCoin"}""", 2, true)]
    [InlineData("""{"$type":"_CInt","id":null,"V":1}""", 3, false)]
    [InlineData("""{"$type":"_CInt","id":{"a":[1]},"V":1}""", 1, true)]
    [InlineData("""{"$type":"_CInt","id":"x,"V":1}""", 1, true)]
    public void One_damaged_record_of_the_wallet_leaves_those_before_it(string record, int left, bool isTold)
    {
        var text = $$$"""{"GlobalW":{"CItms":[{"$type":"_CInt","id":"gold","V":7},{{{record}}},{"$type":"_CInt","id":"wood","V":8}]}}""";
        using var store = new JsonNetDataStorage<CurrencySO>("money", null, autoLoad: false);
        if (isTold)
            Host.Expect("");

        Assert.Equal(!isTold, store.ExternalLoadData(text, true, true));

        var records = store.Data.GlobalWalletData.CurrencyPocketSOs;
        Assert.Equal(left, records.Count);
        Assert.Equal(7, Assert.IsType<CurrencyPocketIntSO>(records[0]).ProtectedValue);
    }

    [Fact]
    public void Lists_of_timers_are_there_whatever_the_file_says()
    {
        using var store = new JsonNetDataStorage<TimeManagerSO>("timers", null, autoLoad: false);

        // A null list becomes an empty one, and a null entry is dropped from its list.
        store.ExternalLoadData("""{"RunningTimers":null,"PausedTimers":[null,{"ID":"egg"}]}""", true, true);

        Assert.Empty(store.Data.RunningTimers);
        Assert.Equal("egg", Assert.Single(store.Data.PausedTimers).ID);
    }

    [Fact]
    public void Cells_of_a_match_that_were_read_before_the_damage_stay_and_never_double()
    {
        var serializer = AJsonNetDataStorage.CreateSerializer(refillsLists: true);
        serializer.ObjectCreationHandling = Newtonsoft.Json.ObjectCreationHandling.Replace;
        using var store = new JsonNetDataStorage<Wallet>("match", null, serializer, autoLoad: false);
        Host.Expect("");
        const string text = """{"Coins":[{"Worth":1},{"Worth":2},{"Wor""";

        Assert.False(store.ExternalLoadData(text, true, true));
        // The second load finds the list already filled with 1 and 2 and must not add to it. The
        // third coin is cut off inside its property name and does not count.
        Assert.False(store.ExternalLoadData(text, true, true));

        Assert.Equal([1, 2], store.Data.Coins.Select(coin => coin.Worth));
    }
}
