/*
 * Supplies the objects that windows are opened with when their pictures are taken. EveryWindow
 * asks Has to choose the windows and Of to fill them; Of looks the ID up in one table and runs the
 * function found there. The helpers below the table build contexts that several entries share or
 * that would be too long within it. Assets, rewards and services come from the running game, so
 * its content must be loaded before an entry is run.
 */
using Engine.Rendering;
using Questboard;
using ChestRewards;
using InventorySystem;
using Offers;
using Tavu.Offers.Definitions;
using Tavu.Purchasing.Display;
using Tavu.Services;
using Tavu.TurnBasedGame.Research;
using Tavu.View.Window.Util;
using TalentSystem;
using TalentSystem.UI;
using UI.LevelUI;
using UI.Menu;
using UI.Menu.EquipView;

namespace Larkmere.Tests.Pictures;

/// <summary>What each window is filled with when all are looked at. One that needs nothing does not stand here.</summary>
internal static class WindowContexts
{
    /// <summary>
    /// The values are functions, so that nothing is loaded when the class is first touched and
    /// every call to Of builds its contexts again, once for each language. The name is added to the
    /// window's ID in the picture, which is why it starts with a dash: WindowWinLose gives
    /// WindowWinLose-won and WindowWinLose-lost. Names within an entry must differ, or one picture
    /// takes the file name of another. An empty list means that the window is not opened at all,
    /// while a missing entry means that it is opened once with null.
    /// </summary>
    private static readonly Dictionary<string, Func<IEnumerable<(string Name, object Context)>>> _contexts = new()
    {
        ["WindowConfirm"] = () => Named(All<ConfirmationWindowSetup>()),
        ["WindowTechnology"] = () => Named(All<TechnologyPreset>().DistinctBy(technology => technology.GetType())),
        ["WindowSettings"] = () => [("-match", SettingsWindowController.LevelDisplayMode), ("-menu", SettingsWindowController.MenuDisplayMode)],
        ["WindowMigration"] = () => [("-old", new MigrationWindowContext(IsNewUser: false, 90_000)), ("-new", new MigrationWindowContext(IsNewUser: true, 0))],
        ["WindowCrossPromotion"] = () => [("", new CrossPromotionWindowContext([OtherGame("Heron Bay"), OtherGame("Gull Rock")], ""))],
        ["WindowResume"] = () => [("", new ResumeProgressContext(null, IsWarning: false))],
        ["WindowSimpleInfo"] = () => [("", new SimpleInfoWindowParams("Currency/Energy", "Currency/Energy/Text"))],
        ["WindowTaskReached"] = () => [("", false)],
        ["WindowWinLose"] = () => [("-won", true), ("-lost", false)],
        ["WindowNewLevel"] = () => [("-level", new NewLevelContext(2, 3, OpensTalents: true)), ("-news", new NewLevelContext(5, 5, OpensEvents: true))],
        ["WindowNewWorld"] = () => All<WorldDefinition>().OrderBy(world => world.UnlockedUnits.Count).TakeLast(1).Select(world => ("", (object)new NewWorldUnlockedContext(world))),
        ["WindowInfo"] = () => All<ABaseIngameReward>().Take(3).Select(reward => ("-" + reward.AssetName, (object)new GenericInfoWindowParams(reward.Icon, reward.TitleTranslation))),
        ["WindowClaim"] = () => [("-things", Claim("Stage01", 0)), ("-chest", Claim("Stage01", 1))],
        ["WindowQuests"] = () => [("-quests", AGame.Service<QuestboardManager>().ActiveQuests[0]), ("-deeds", AGame.Service<QuestboardManager>().ActiveAchievements[0])],
        ["WindowBuyChest"] = () => Named(All<Shop.ChestDefinition>()).Select(chest => (chest.Item1, (object)new VirtualCurrencyOfferDefinition("Chest", new CurrencyAmountInt("PremCurr", 180), new ChestRewardDefinition((Shop.ChestDefinition)chest.Item2)))),
        ["WindowBuyCurrency"] = () => [("", Assets.Load<OrbitanneOfferGenerator>("OffersForGems")!.VirtualCurrencyOffers[0])],
        ["WindowBuyBundle"] = () => new[] { "BundleTickets", "BundleKeyLegendary" }.Select(id => ("-" + id, (object)AGame.Service<global::Currency.OrbitanneCurrencyManager>().GetBundleInfo(id)!)),
        ["WindowTestCounter"] = () => [("", new Shop.Goods(Assets.Load<Shop.IAPOfferGenerator>("OffersForMoney")!.RealCurrencyOffers[0].RewardDefinition, null))],
        ["WindowSingleOffer"] = () => [("-gold", new[] { Assets.Load<OrbitanneOfferGenerator>("OffersForGems")!.VirtualCurrencyOffers[0] }), ("-gems", new[] { Assets.Load<Shop.IAPOfferGenerator>("OffersForMoney")!.RealCurrencyOffers[0] })],
        ["WindowHint"] = () => [("", new HintWindowController.HintInputArgument("Object/Trader", "Object/Trader/Text", ["Hint/01", "Hint/02", "Hint/03"]))],
        ["WindowShop"] = () => [("", Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!)],
        ["WindowBuyDeal"] = () => AGame.Service<Shop.DailyDealsManager>().CurrentCurrencyOffers.Select(deal => ("-" + deal.OfferID, (object)deal)),
        ["WindowChestContent"] = () => Assets.Load<OrbitanneOfferGenerator>("OffersForChests")!.VirtualCurrencyOffers.Select(offer => ("-" + offer.OfferID, (object)offer.RewardDefinition!)),
        ["WindowSpecialOffer"] = () => [("", Assets.Load<Shop.SpecialOffersConfig>("SpecialOffers")!.SpecialOffersGenerators[2].CreateSpecialOfferPack()!)],
        ["WindowWisp"] = () => [("", AGame.Service<Shop.FloatingSpiritManager>().Reward.CreateReward())],
        ["WindowBuyTimedChest"] = TimedChestWindows.All,
        ["WindowTask"] = () => Named(All<DailyTaskDefinition>().Where(task => task.TotalAvailableStarts > 0).DistinctBy(task => task.TotalAvailableStarts + task.TargetScore)),
        ["WindowItemEquip"] = () => [("-card", Card("CardBowman", isOwned: true)), ("-locked", Card("CardBowman", isOwned: false))],
        ["WindowUnitDetail"] = () => [("-hero", Assets.Load<ItemDefinition>("CardRowan")!), ("-guest", Assets.Load<ItemDefinition>("CardKelda")!)],
        ["WindowRankUp"] = () => [("", ((EquipItemContext)Card("CardBowman", isOwned: true)).Item)],
        ["WindowEquipRarity"] = () => [("", Card("CardBowman", isOwned: true, grade: 2))],
        ["WindowCurrencyInfo"] = () => [("", new CurrencyInfoContext(Assets.Load<CurrencyDefinitionInt>("MaterialKnightrider")!, 12))],
        ["WindowTalent"] = () => [("", new UpgradeTalentContext(AGame.Service<TalentManager>().AllTalents[0]))],
        ["WindowRateGift"] = () => [("", Analytics.RatingType.Primary)],
        // These pay and leave the match; others look at them.
        ["WindowAfterLevel"] = () => [],
        ["WindowAfterEvent"] = () => [],
    };

    /// <summary>With a name for each, which is empty if there is only one.</summary>
    public static IEnumerable<(string Name, object? Context)> Of(WindowDefinition window) =>
        _contexts.TryGetValue(window.ID, out var contexts) ? contexts().Select(context => (context.Name, (object?)context.Context)) : [("", null)];

    /// <summary>
    /// True for an entry with an empty list as well. WindowAfterLevel therefore passes the choice
    /// of windows, but Of returns nothing for it and no picture is made.
    /// </summary>
    public static bool Has(WindowDefinition window) => _contexts.ContainsKey(window.ID);

    /// <summary>
    /// Gives two different types: an EquipItemContext around a new item of the lowest available
    /// rarity if the card is owned, otherwise an ItemPreview of the bare definition. WindowRankUp
    /// casts the result to take the item out of it, which works only with isOwned set to true. The
    /// grade counts for owned cards alone and is ignored for a preview.
    /// </summary>
    private static object Card(string card, bool isOwned, int grade = 0)
    {
        var definition = Assets.Load<UnitItemDefinition>(card)!;
        return isOwned ? new EquipItemContext(new ItemInstance(definition, definition.GetLowestAvailableRarity(), 1, grade)) : new ItemPreview(definition);
    }

    /// <summary>
    /// Both games get the same icon and graphic from the content and differ only in their name,
    /// which also serves as the package.
    /// </summary>
    private static CrossPromotionResourcesPackage OtherGame(string name) =>
        new() { Name = name, AppPackage = name, AppIcon = Assets.Load<Sprite>("GameIcon"), MainPromoGraphic = Assets.Load<Sprite>("SelectWinter") };

    /// <summary>
    /// The rung is an index from zero into the definitions of the ladder. WindowClaim names its
    /// pictures after what lies on the first two rungs of Stage01, so reordering them in the
    /// content would make the names wrong, and a ladder with fewer rungs would throw.
    /// </summary>
    private static ClaimRewardParams Claim(string ladder, int rung) => new(null, false, Assets.Load<StageRewardWorldDefinition>(ladder)!.Definitions[rung].Reward.CreateReward(),
        ClaimRewardParams.BonusClaimForAdType.doubleCurrencies, null);

    /// <summary>
    /// Takes the asset itself as the context. An entry whose window wants something built from the
    /// asset has to wrap it afterwards, as WindowBuyChest does by casting the second item back to a
    /// chest and putting it into an offer.
    /// </summary>
    private static IEnumerable<(string, object)> Named(IEnumerable<DataAsset> assets) => assets.Select(asset => ("-" + asset.AssetName, (object)asset));

    /// <summary>
    /// The type of the list tells GetAll which assets to put into it. Each call fills a list of its
    /// own, so an entry can sort or filter the result without touching another's.
    /// </summary>
    private static List<T> All<T>() where T : DataAsset
    {
        List<T> all = [];
        Assets.GetAll(all);
        return all;
    }
}
