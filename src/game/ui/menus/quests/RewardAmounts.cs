using ChestRewards;
using Engine.Rendering;
using Engine.Ui;
using Tavu.Currency;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;
using Tavu.View;

namespace UI.Menu;

/// <summary>Tells in a row of small pictures what a reward gives, or may give.</summary>
[Requires(typeof(RowList))]
public sealed class RewardAmounts : Component
{
    [Authored] private CurrencySpriteID Picture = null!;
    /// <summary>Stands for one of several materials.</summary>
    [Authored] private Sprite AnyMaterial = null!;

    public void Show(IRewardInstance? reward) => Show(GetParts(reward));
    public void Show(IRewardDefinition? reward) => Show(GetParts(reward));

    public void Show(CurrencyAmountInt amount) => Show([new Part(amount.CurrencyDefinition?.GetSprite(Picture), Write(amount.Value))]);

    /// <summary>An amount that will be spread over all materials.</summary>
    public void ShowMaterials(int amount) => Show([new Part(AnyMaterial, Write(amount))]);

    private void Show(IEnumerable<Part> parts) => Require<RowList>().Fill(parts.ToList(), (row, part) =>
    {
        row.Transform.FindChild("Icon")!.Require<Image>().Sprite = part.Icon;
        row.Transform.FindChild("Number")!.Require<Text>().Value = part.Words;
    });

    private IEnumerable<Part> GetParts(IRewardInstance? reward) => reward switch
    {
        ChestRewardInstance { ChestDefinition: { } chest } => [new Part(chest.ChestSpriteClosed, chest.ChestNameLocalized)],
        ICurrencyRewardInstance currency => [new Part(currency.CurrencyDefinition?.GetSprite(Picture), currency.CurrencyAmount.GetFormattedValue(useThousandsSeparator: true))],
        IMultiRewardInstance several => several.Rewards.SelectMany(GetParts),
        _ => [],
    };

    private IEnumerable<Part> GetParts(IRewardDefinition? reward) => reward switch
    {
        ChestRewardDefinition { ChestDefinition: { } chest } => [new Part(chest.ChestSpriteClosed, chest.ChestNameLocalized)],
        CurrencyIntRewardDefinition exact => [new Part(exact.CurrencyDefinition?.GetSprite(Picture), Write(exact.Value))],
        RandomCurrencyIntRewardDefinition range => [new Part(range.CurrencyDefinition?.GetSprite(Picture), $"{Write(range.GetMin())}–{Write(range.GetMax())}")],
        RandomMultiCurrencyRewardDefinition oneOf => [new Part(AnyMaterial, $"{Write(oneOf.Min)}–{Write(oneOf.Max)}")],
        MultiRewardDefinition several => several.RewardDefinitions.SelectMany(GetParts),
        _ => [],
    };

    private static string Write(int amount) => FormatHelper.FormatLargeNumber((long)amount);

    private readonly record struct Part(Sprite? Icon, string Words);
}
