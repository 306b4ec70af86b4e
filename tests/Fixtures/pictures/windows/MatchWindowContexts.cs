/*
 * Builds, for windows that need a running match, the contexts to open them with, each under a name
 * that tells the variants of one window apart. Of looks up the builder by window ID and gives it
 * the world of the loaded scene and its current player. A name is empty for a plain context, else
 * a dash and asset names. Many of the sequences are lazy, so contexts are made while the caller
 * enumerates, and Places even changes loaded presets during that time.
 */
using Shop;
using Tavu.Offers;
using Tavu.Rewards.CurrencyRewards;
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using UI.Window;

namespace Larkmere.Tests.Pictures;

/// <summary>What the windows are filled with that open only in a match.</summary>
public static class MatchWindowContexts
{
    /// <summary>
    /// Functions instead of finished contexts, so that assets and the match are read only when a
    /// window is asked for. WindowUseTechnology keeps one technology per preset class and
    /// alternates its flag by index: true, false, true. The entries that take element 0 need a
    /// world with at least one cell, or a player with at least one unit.
    /// </summary>
    private static readonly Dictionary<string, Func<GameWorld, HexPlayer, IEnumerable<(string Name, object? Context)>>> _contexts = new()
    {
        ["WindowScore"] = (world, player) => [("", new IngameScoreWindowController.Params(player, world.Players))],
        ["WindowAutoplay"] = (_, _) => [("", null)],
        ["WindowResearchTree"] = (_, player) => [("", new ResearchTreeWindowController.InputArgs(player, null))],
        // One that can be bought, one that cannot, and the one with the longest texts.
        ["WindowResearch"] = (_, player) => player.ResearchTree.ResearchItems.Where(research => research.Preset!.AssetName is "ResearchHunting" or "ResearchOffice" or "ResearchMilling")
            .Select(research => ("-" + research.Preset!.AssetName, (object?)new ResearchWindowController.Params(player, research.Preset))),
        ["WindowUseTechnology"] = (world, player) => player.ResearchTree.EnumerateTechnologies(false, false).Where(technology => technology.Preset is IOnCellTechnology or ABuildUnitTechnologyPreset)
            .DistinctBy(technology => technology.Preset!.GetType()).Select((technology, i) => ("-" + technology.Preset!.AssetName, (object?)new UseTechnologyPopupWindow.UseTechnologyParams(technology.Preset, world.Cells[0], i % 2 == 0, player))),
        ["WindowObjectDetail"] = DetailsOfThings,
        ["WindowUnitDetail"] = (world, player) => player.ResearchTree.EnumerateTechnologies(false, false).Where(technology => technology.Preset is ABuildUnitTechnologyPreset)
            .Select(technology => ("-" + technology.Preset!.AssetName, (object?)new UseTechnologyPopupWindow.UseTechnologyParams(technology.Preset, world.Cells[0], true, player)))
            .Prepend(("", world.GetUnits(player.PlayerNumber, null)[0])),
        ["WindowMatchWheel"] = (_, player) => [("", new LuckyWheelContext(player))],
        ["WindowWelcome"] = (_, _) => [("", null)],
        ["WindowIntro"] = (_, _) => [("", null)],
        ["WindowBonusTurns"] = (_, _) => [("", new IngameBonusTurnsContext(30, 15))],
        ["WindowRevive"] = (world, player) => [("", new ReviveIngameAdBonusContext(world.GetUnits(player.PlayerNumber, null)[0]))],
        ["WindowPlaceBonus"] = (_, _) => Places("WindowPlaceBonus"),
        ["WindowLookout"] = (_, _) => Places("WindowLookout"),
        ["WindowPlaceTrader"] = (_, _) => [("", new InteractableWOfferWindowContext(Assets.Load<ABaseIngameReward>("RewardCoins20"),
            new VirtualCurrencyOfferInstance("DealSongTicket", new CurrencyIntRewardInstance(Assets.Load<CurrencyDefinitionInt>("CurrencyTicket"), 1), null),
            new VirtualCurrencyOfferInstance("DealKeyRare", new CurrencyIntRewardInstance(Assets.Load<CurrencyDefinitionInt>("KeyRare"), 1), new CurrencyAmountInt("Gold", 900))))],
    };

    /// <summary>
    /// To be asked before Of, which indexes the dictionary directly and throws for an ID that is
    /// not in it.
    /// </summary>
    public static bool AreNeededBy(WindowDefinition window) => _contexts.ContainsKey(window.ID);

    /// <summary>
    /// Needs a loaded scene with a GameWorld whose current player is a HexPlayer, since the result
    /// of the search is used unchecked and the player is cast.
    /// </summary>
    public static IEnumerable<(string Name, object? Context)> Of(WindowDefinition window)
    {
        var world = SceneManager.FindFirst<GameWorld>()!;
        return _contexts[window.ID](world, (HexPlayer)world.CurrentPlayer!);
    }

    /// <summary>Each place with each bonus that it may offer.</summary>
    private static IEnumerable<(string Name, object? Context)> Places(string window)
    {
        var places = new List<InteractableWRewardMOPreset>();
        Assets.GetAll(places);
        // Places without a bonus window have a null ID here and drop out.
        foreach (var place in places.Where(place => place.BonusAdRewardWindow?.ID == window))
        {
            // Kept for two reasons: the loop goes on over this full pool while the property is
            // replaced, and the property gets it back afterwards.
            var pool = place.BonusRewardPool;
            foreach (var bonus in pool!)
            {
                // With a pool of one, the bonus to be shown is certain. The preset stays narrowed
                // while the caller holds the yielded context, so the window should be opened
                // before the next item is asked for.
                place.BonusRewardPool = [bonus];
                yield return ($"-{place.AssetName}-{bonus.AssetName}", new IngameInteractibleObjAdContext(place, place.Effects![0]));
            }
            // Reached only when the caller asks for more after the last bonus, so the sequence has
            // to be enumerated to its end for the preset to get its pool back.
            place.BonusRewardPool = pool;
        }
    }

    /// <summary>One of each kind that lies on the map, with all that can be told about it.</summary>
    private static IEnumerable<(string Name, object? Context)> DetailsOfThings(GameWorld world, HexPlayer player)
    {
        // Filled before any context is made, since all of them share this one dictionary.
        // Technologies that don't implement the interface are passed over.
        var info = new TechnologyInfoDictionary();
        foreach (var technology in player.ResearchTree.EnumerateTechnologies(false, false))
            (technology.Preset as ITechnologyWithMapObjectInfo)?.GetTechnologyWithInfo(technology, info);
        var things = new List<ISelectableMapObject>();
        foreach (var cell in world.Cells)
            cell.MapEntityContainer?.ForEachMapEntity<ISelectableMapObject>(things.Add);
        // Units are left out, and of several things with the same preset the first in cell order
        // stands for all: three equal villages give one context.
        return things.Where(thing => thing is IMapObject and not ABaseUnit).DistinctBy(thing => thing.SelectablePreset)
            .Select(thing => ("-" + ((DataAsset)thing.SelectablePreset).AssetName, (object?)new SelectableMODetailWindowController.Params(thing, world, info, player.PlayerNumber)));
    }
}
