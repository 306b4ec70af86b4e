/*
 * Turns rewards into a row of pictures, each with a name or an amount. The public methods reduce
 * their input to Part values, and the private Show groups these and fills the RowList on the same
 * object. A reward instance gives exact amounts, while a definition may still give a range, so a
 * Part carries both a Min and a Max. Rewards that hold others are taken apart by recursion, and
 * whatever no case knows simply adds no picture.
 */
using ChestRewards;
using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using ItemRewards;
using Rewards;
using Shop;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.View;

namespace UI.Menu;

/// <summary>Tells in a row of small pictures what a reward gives, or may give.</summary>
[Requires(typeof(RowList))]
public sealed class RewardAmounts : Component
{
    [Authored] private CurrencySpriteID Picture = null!;
    /// <summary>Stands for one of several materials.</summary>
    [Authored] private Sprite AnyMaterial = null!;
    /// <summary>Stands for cards that are still to be drawn. Without it they are left out.</summary>
    [Authored] private Sprite? AnyCard;

    /// <summary>
    /// Null is allowed here and leaves the row without entries.
    /// </summary>
    public void Show(IRewardInstance? reward) => Show(GetParts(reward));
    public void Show(params IRewardDefinition?[] rewards) => Show(rewards.SelectMany(GetParts));
    public void Show(CurrencyAmountInt amount) => Show([Amount(amount.CurrencyDefinition, amount.Value)]);

    /// <summary>An amount that will be spread over all materials.</summary>
    public void ShowMaterials(int amount) => Show([new Part(AnyMaterial, "", amount, amount)]);

    /// <summary>What is the same is added up.</summary>
    private void Show(IEnumerable<Part> parts) => Require<RowList>().Fill(parts.GroupBy(part => (part.Icon, part.Name)).ToList(), (row, same) =>
    {
        // Both children are looked up by name, so the row's template must have an "Icon" and a
        // "Number".
        row.Transform.FindChild("Icon")!.Require<Image>().Sprite = same.Key.Icon;
        // A name hides the count, so two equal cards are one entry that shows the name once.
        // Without a name the ends are summed apart: an exact 50 and a range of 10 to 20 with the
        // same icon become 60 to 70.
        row.Transform.FindChild("Number")!.Require<Text>().Value = same.Key.Name.Length > 0 ? same.Key.Name : Write(same.Sum(part => part.Min), same.Sum(part => part.Max));
    });

    private IEnumerable<Part> GetParts(IRewardInstance? reward) => reward switch
    {
        ChestRewardInstance { ChestDefinition: { } chest } => [Chest(chest)],
        ItemRewardInstance { Item.Definition: { } card } => [Card(card)],
        ICurrencyRewardInstance { CurrencyAmount: CurrencyAmount<int> amount } currency => [Amount(currency.CurrencyDefinition, amount.Value)],
        ExperiencePointsRewardInstance experience => [Experience(experience.ExperiencePoints)],
        IMultiRewardInstance several => several.Rewards.SelectMany(GetParts),
        _ => [],
    };

    /// <summary>
    /// The order of the cases matters. Rewards with a chance go first, so that no later case shows
    /// them. A fixed card is matched before a hero, and a hero before cards in general. A bundle of
    /// nothing but cards becomes one entry with its own Min and Max; any other bundle is taken
    /// apart.
    /// </summary>
    private IEnumerable<Part> GetParts(IRewardDefinition? reward) => reward switch
    {
        // What may as well not come is no promise.
        IRandomRewardDefinition { RandomMode: RandomMode.PercentChance or RandomMode.ZeroToOneChance } => [],
        ChestRewardDefinition { ChestDefinition: { } chest } => [Chest(chest)],
        CurrencyIntRewardDefinition exact => [Amount(exact.CurrencyDefinition, exact.Value)],
        RandomCurrencyIntRewardDefinition range => [Amount(range.CurrencyDefinition, range.GetMin()) with { Max = range.GetMax() }],
        RandomMultiCurrencyRewardDefinition oneOf => [new Part(AnyMaterial, "", oneOf.Min, oneOf.Max)],
        ExperiencePointsDefinition experience => [Experience(experience.ExperiencePoints)],
        ItemRewardDefinition { OverrideItem: true, Item: { } card } => [Card(card)],
        ItemRewardDefinition { ItemClass: ItemType.hero } => AnyCard.Exists() ? [new Part(AGame.Service<InventoryManager>().HeroTypeDefinition.BigIcon, "", 1, 1)] : [],
        ItemRewardDefinition cards => Cards(cards),
        SharedReward shared => GetParts(shared.Reward),
        MultiRewardDefinition cards when cards.HasOnlyCards() => Cards(cards),
        MultiRewardDefinition several => several.RewardDefinitions.SelectMany(GetParts),
        _ => [],
    };

    /// <summary>
    /// Only the picture tells currencies apart later, so two that share a sprite would be added up
    /// in one entry.
    /// </summary>
    private Part Amount(ABaseCurrencyDefinition? currency, int amount) => new(currency?.GetSprite(Picture), "", amount, amount);
    private Part Experience(int points) => Amount(AGame.Service<PlayerManager>().ExperienceCurrency, points);
    private static Part Chest(AChest chest) => new(chest.ChestSpriteClosed, chest.ChestNameLocalized, 1, 1);

    private static Part Card(ItemDefinition card) => new(card.Icon, card.NameLocalized, 1, 1);
    /// <summary>
    /// Min and Max count only when the mode is not One; One is always shown as 1, whatever they
    /// hold.
    /// </summary>
    private Part[] Cards(ABaseRandomAmountRewardDefinition cards) =>
        !AnyCard.Exists() ? [] : cards.RandomAmountMode == RandomAmountMode.One ? [new Part(AnyCard, "", 1, 1)] : [new Part(AnyCard, "", cards.Min, cards.Max)];

    /// <summary>
    /// Equal ends are written as one number, others as a range such as 3–5.
    /// </summary>
    private static string Write(long min, long max) =>
        (min == max ? FormatHelper.FormatLargeNumber(min) : $"{FormatHelper.FormatLargeNumber(min)}–{FormatHelper.FormatLargeNumber(max)}").InLanguage();

    /// <param name="Name">Stands in the place of the amount.</param>
    private readonly record struct Part(Sprite? Icon, string Name, int Min, int Max);
}
