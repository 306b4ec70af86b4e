/*
 * Checks values that are fetched from outside and the game data they replace. RemoteConfigFetcher
 * is static: tests start a fetch where needed and hand in the answer with RemoteFile.Deliver, upon
 * which assets are updated and waiting callbacks run. Fields and conditions read single entries
 * and fall back to a default while there are none. RemoteConfigValue keeps the text of an entry
 * and converts it when asked for a number, a bool, a vector or an inner value.
 */
using System.Reflection;
using Tavu.Services;
using Xunit;

namespace Larkmere.Tests.Modules;

/// <summary>Values from outside and what they replace.</summary>
public class RemoteConfigTests : GameFixture
{
    [Fact]
    public void A_changed_line_changes_a_price_and_nothing_else_and_what_makes_no_sense_is_left_out()
    {
        RemoteConfigFetcher.Fetch();
        var (swordsman, bowman) = (Assets.Load<LandHexUnitPreset>("UnitSwordsman")!, Assets.Load<LandHexUnitPreset>("UnitBowman")!);
        Assert.Equal((16, 17), (swordsman.BuildCost!.Value, bowman.BuildCost!.Value));

        // The id is taken from the currency itself, so the answer below names one that exists.
        var coins = new CurrencyAmountInt(Assets.Load<CurrencyDefinitionInt>("CurrencyCoins"), 1).GetID();
        Host.Expect("definition with id 'Shells' not found");
        // Keys are the names of assets, and a price names its currency in "UID". "Shells" does not
        // exist, so the bowman keeps his whole price of 17, while the swordsman goes from 16 to 5.
        // What the answer leaves out, such as the attack factor, stays as authored.
        RemoteFile.Deliver($$"""{ "UnitBowman": { "price": { "UID": "Shells", "V": 5 } }, "UnitSwordsman": { "price": { "UID": "{{coins}}", "V": 5 } }, "UnitSwordsmanRank1": { "hp": 30, "viewDist": 2000000000 } }""");

        Assert.Equal((5, 17), (swordsman.BuildCost!.Value, bowman.BuildCost!.Value));
        var stats = (HexUnitPresetStats)swordsman.LevelStats[0];
        Assert.Equal((30, 10), (stats.MaxHitPoints, stats.AttackFactor));
        // Two billion is a number but no sensible view distance, and it has to be brought into
        // range before it reaches the stats.
        Assert.InRange(stats.ViewDistance, 1, 5);
    }

    [Fact]
    public void Who_asks_early_hears_when_the_fetch_is_over_however_it_went()
    {
        var heard = new List<string?>();
        var early = new RemoteConfigField<int>("Level", () => 7);
        // Nothing has arrived yet, so the call answers false and keeps the callback for later.
        Assert.False(RemoteConfigFetcher.GetValue("Level", value => heard.Add(value.StringValue)));
        // Registered between the others, so it shows that a callback that throws does not keep
        // later ones from being called.
        RemoteConfigFetcher.DoWhenFetchFinished(() => throw new InvalidOperationException("Somebody else fails"));
        // The inner callback is registered while the waiting ones are being called. It must run
        // too, and the list must bear being added to at that moment.
        RemoteConfigFetcher.DoWhenFetchFinished(() => RemoteConfigFetcher.DoWhenFetchFinished(() => heard.Add("asked meanwhile")));
        Assert.Equal((7, 0), (early.Value, heard.Count));

        Host.Expect("Somebody else fails");
        Host.Expect("[RemoteConfig] Fetching from server has failed... Skipping activation.");
        Host.Expect("[RemoteConfig] Activation has failed");
        // The text breaks off and cannot be read, so the fetch fails. Those who wait are called
        // even so, and the asked value has no text.
        RemoteFile.Deliver("""{ "Level": 3, """);
        // Sorting makes the check independent of the order of the calls; null comes last in
        // descending order.
        Assert.Equal(["asked meanwhile", null], heard.OrderDescending());
        Assert.Equal(RemoteConfigFetcher.FetchState.Failed, RemoteConfigFetcher.CurrentState);

        RemoteFile.Deliver("""{ "Level": 3 }""");
        // Once values are there, the callback runs before the method returns, and the answer is
        // true.
        Assert.True(RemoteConfigFetcher.GetValue("Level", value => heard.Add(value.StringValue)));
        Assert.Equal("3", heard[^1]);
        // The early field was read before the answer came and keeps its 7, so a value does not
        // change under those who use it. A new field sees the 3.
        Assert.Equal((7, 3), (early.Value, new RemoteConfigField<int>("Level").Value));
    }

    [Fact]
    public void What_is_set_for_testers_is_kept_apart()
    {
        RemoteConfigFetcher.Fetch();
        // "Level" is overridden twice, by the suffix "_TEST" with 9 and in the block with 4, and
        // the suffix wins. The blank entry "None" is dropped. The plain value stays 3, because
        // overrides are collected in RemoteConfigGlobalData.
        RemoteFile.Deliver("""{ "Level": 3, "Level_TEST": 9, "debug_overrides": { "Level": 4, "Gold": 5, "None": " " } }""");
        Assert.Equal("3", RemoteConfigFetcher.GetValueImmediately("Level").StringValue);
        Assert.Equal("9", RemoteConfigFetcher.GetValueImmediately("Level_TEST").StringValue);
        Assert.True(GlobalData.TryGet(out RemoteConfigGlobalData? config));
        Assert.Equal([("Gold", "5"), ("Level", "9")], config.OverrideValues.Select(entry => (entry.Key, entry.Value.StringValue!)).Order());
    }

    [Fact]
    public void A_service_that_cannot_run_holds_nothing_up()
    {
        Action<string?> answer = null!;
        // Only stores the callback, so the test itself decides when the check is answered and with
        // what.
        CloudServicesInitializer.CheckDependencies = asked => answer = asked;
        var isOver = false;
        RemoteConfigFetcher.Fetch();
        RemoteConfigFetcher.DoWhenFetchFinished(() => isOver = true);
        Host.Expect("Could not resolve all CloudServices dependencies: a part is missing");
        Host.Expect("CloudServices not initialized! Fetch ignored");
        Host.Expect("Fetching from server has failed");
        Host.Expect("Activation has failed");
        var service = new System.Threading.Thread(() => answer("a part is missing"));
        service.Start();
        // After Join the answer has certainly been given, on another thread. The callbacks must
        // still wait for the next step, which brings them back to the thread of the game.
        service.Join();
        Assert.False(isOver);
        Host.Step(1);
        Assert.True(isOver);
    }

    [Theory]
    [InlineData("Yes", true)]
    [InlineData("ON", true)]
    [InlineData("1", true)]
    [InlineData("off", false)]
    [InlineData("N", false)]
    [InlineData("", false)]
    [InlineData("maybe", null)]
    public void Many_words_mean_yes_or_no(string text, bool? expected)
    {
        // Case does not matter, and empty text means no. Other words throw when the value is read,
        // not when it is made; the null in the last row stands for that.
        var value = new RemoteConfigValue(text);
        if (expected == null)
            Assert.Throws<FormatException>(() => value.BooleanValue);
        else
            Assert.Equal(expected, value.BooleanValue);
    }

    [Fact]
    public void Values_are_found_inside_of_others()
    {
        var value = new RemoteConfigValue("""{ "a": { "b": 5, "when": "2026-12-24T08:00:00Z", "place": [3, 4, 5], "no": null }, "name": "Rowan" }""");
        Assert.True(value.TryGetChildValue(["a", "b"], out var found) && found.IntValue == 5);
        // Json.NET turns text that looks like a date into a DateTime by default, and writing it
        // back could change its form. The text has to come out exactly as it went in.
        Assert.True(value.TryGetChildValue("a.when", out found) && found.StringValue == "2026-12-24T08:00:00Z");
        Assert.True(value.TryGetChildValue("a.place", out found) && found.Vector2Value == new Vector2(3, 4));
        // A null in the JSON is found, but it has no value. This differs from a missing key, for
        // which the call answers false.
        Assert.True(value.TryGetChildValue("a.no", out found) && !found.HasValue);
        Assert.True(value.TryGetChildValue("name", out found) && found.TryGetTypedValue(out string? name) && name == "Rowan");
        // An empty path leads to the value itself.
        Assert.True(value.TryGetChildValue("", out found) && found == value);
        // A missing key, a malformed path and an array where an object is needed all answer false
        // and do not throw.
        Assert.False(value.TryGetChildValue("a.c", out _) || value.TryGetChildValue("a.[", out _) || new RemoteConfigValue("[1]").TryGetChildValue("a", out _));
        // Blanks around a number, commas between thousands and an exponent are accepted for
        // integers too.
        Assert.Equal((1000, 1000), (new RemoteConfigValue(" 1,000 ").IntValue, new RemoteConfigValue("1e3").IntValue));
    }

    [Fact]
    public void Conditions_keep_to_their_default_until_a_value_comes()
    {
        ICondition[] conditions =
        [
            Make<RemoteConfigBoolCondition>("open"),
            Make<RemoteConfigIntCondition>("level", ("defaultValue", 4), ("activationVal", 3)),
            Make<RemoteConfigStringCondition>("season", ("defaultValue", "Winter"), ("ActivationVal", "Spring")),
            Make<ConstRemoteConfigDateTimeCondition>("begins", ("activationRule", ComparisonActivationRule.LessThan), ("useCurrentTime", true)),
            Make<RemoteConfigCondition>("rule", ("defaultValue", true)),
            Make<RemoteConfigIntCondition>("", ("defaultValue", 4)),
        ];
        // Before the answer the defaults decide: level 4 meets 3, and "Winter" is not "Spring".
        // The last condition has neither an id nor a key and is not met in spite of its default.
        Assert.Equal([false, true, false, true, true, false], conditions.Select(condition => condition.Evaluate()));

        RemoteFile.Deliver("""
            { "game": { "open": "yes", "level": 2, "season": "Spring", "begins": "2999-01-01",
                        "rule": { "$type": "CompoundCondition", "operator": "Any", "conditions": [] } } }
            """);
        // Now the fetched values count: level 2 misses 3, the season fits, and the begin lies in
        // the far future. "Any" over an empty list is false, although the default of that rule was
        // true.
        Assert.Equal([true, false, true, false, false, false], conditions.Select(condition => condition.Evaluate()));

        // Writes authored values straight into the fields by reflection, so each must have the
        // type of its field. Id and key path are added last, and an empty member leaves the id
        // empty as well.
        static T Make<T>(string member, params (string Name, object Value)[] authored) where T : new()
        {
            var made = new T();
            foreach (var (name, value) in authored.Append(("remoteId", member == "" ? "" : "game")).Append(("remoteKeyTree", new List<string> { member })))
                FindField(typeof(T), name).SetValue(made, value);
            return made;
        }
    }

    /// <summary>
    /// The outer rule is itself a fetched value and asks for another one, level 4, which meets 3
    /// but not 9. If the unknown type were just dropped, an empty "All" would remain, and that is
    /// met. The rule therefore has to fail as a whole.
    /// </summary>
    [Theory]
    [InlineData("""{ "$type": "RemoteConfigIntCondition", "remoteId": "game", "remoteKeyTree": ["level"], "activationVal": 3 }""", true)]
    [InlineData("""{ "$type": "RemoteConfigIntCondition", "remoteId": "game", "remoteKeyTree": ["level"], "activationVal": 9 }""", false)]
    [InlineData("""{ "$type": "OfALaterVersion" }""", false)]
    public void A_rule_from_outside_may_ask_others_and_opens_nothing_when_it_is_not_understood(string inner, bool isMet)
    {
        Host.Expect("OfALaterVersion");
        var rule = new RemoteConfigCondition();
        FindField(typeof(RemoteConfigCondition), "remoteId").SetValue(rule, "game");
        FindField(typeof(RemoteConfigCondition), "remoteKeyTree").SetValue(rule, new List<string> { "rule" });

        RemoteFile.Deliver($$"""{ "game": { "level": 4, "rule": { "$type": "CompoundCondition", "operator": "All", "conditions": [{{inner}}] } } }""");

        Assert.Equal(isMet, rule.Evaluate());
    }

    /// <summary>
    /// An entry whose condition cannot be read is left out of the list, while its neighbour is
    /// kept. Kept without the unknown part, its condition would be empty and so always met.
    /// </summary>
    [Fact]
    public void What_waits_for_an_unknown_rule_is_left_out_and_never_opens()
    {
        Host.Expect("OfALaterVersion");
        var value = new RemoteConfigValue("""
            [{ "CooldownInSeconds": 1, "UnlockCondition": { "$type": "CompoundCondition", "conditions": [{ "$type": "OfALaterVersion" }] } },
             { "CooldownInSeconds": 2, "UnlockCondition": { "$type": "CompoundCondition", "conditions": [] } }]
            """);
        Assert.True(value.TryGetTypedValue(out List<CrossPromotionConfigData>? rules));
        Assert.Equal([2], rules!.Select(rule => rule.CooldownInSeconds));
    }

    [Fact]
    public void Everything_that_can_be_replaced_has_its_own_name_as_key_and_is_told()
    {
        var told = (List<DataAsset>)FindField(typeof(RemoteConfigGlobalData), "UpdatedDataAssets").GetValue(Assets.Load<RemoteConfigGlobalData>("RemoteConfig"))!;
        List<DataAsset> all = [];
        Assets.GetAll(all);
        // An asset that can be updated but is missing from the list would never hear of new
        // values. Comparing names lets a failure say which asset it is.
        Assert.Empty(all.Where(asset => asset is IRemoteConfigUpdatable).Except(told).Select(asset => asset.AssetName));
        // An updater finds its entry by RemoteId. If that differs from the asset's name, the entry
        // for this asset goes unnoticed.
        Assert.Empty(told.SelectMany(asset => asset.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .Where(field => field.FieldType == typeof(RemoteConfigValueUpdater) && ((RemoteConfigValueUpdater)field.GetValue(asset)!).RemoteId != asset.AssetName))
            .Select(field => field.DeclaringType!.Name));
    }

    /// <summary>
    /// GetField does not return private fields of base classes, so the search climbs from type to
    /// type. The name must exist somewhere on the way up.
    /// </summary>
    private static FieldInfo FindField(Type type, string name) =>
        type.GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) ?? FindField(type.BaseType!, name);
}
