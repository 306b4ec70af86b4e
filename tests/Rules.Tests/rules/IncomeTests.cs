/*
 * Gives coins and score to players and checks the wallet's real value, the value shown and the
 * popups. The two values of a pocket can differ: Value changes at once, while DisplayValue may lag
 * behind as long as something listens for the animation.
 */
using Map.Presentation;
using Xunit;

namespace Larkmere.Tests.Rules;

public class IncomeTests : RulesFixture
{
    private readonly ACurrencyPocket<int> _coins;

    public IncomeTests()
    {
        Start();
        _coins = Human.Wallet.GetCurrencyPocket<int>(Match.MainCurrency)!;
    }

    private HexCity Capital => World.TryGetAnyPlayerCity(1, out HexCity? city) ? city : throw new InvalidOperationException("There is no city");

    /// <summary>
    /// Both 1 and -1 reach the human; the rival's number 2 and the unknown number 9 leave his
    /// pocket as it is.
    /// </summary>
    [Theory]
    [InlineData(1, 7)]
    [InlineData(-1, 7)]
    [InlineData(2, 0)]
    [InlineData(9, 0)]
    public void Coins_reach_the_one_they_are_meant_for(int player, int expected)
    {
        var (value, shown) = (_coins.Value, _coins.DisplayValue);
        Events.Trigger(new AddCurrencyToPlayerEvent(new CurrencyAmountInt(_coins.Definition, 7), player, Capital, null));
        // An amount of 0 at a bare position, without a city, must neither fail nor change the sum.
        Events.Trigger(new AddCurrencyToPlayerEvent(new CurrencyAmountInt(_coins.Definition, 0), player, null, new Vector3(1, 2, 3)));
        Assert.Equal((value + expected, shown + expected), (_coins.Value, _coins.DisplayValue));
    }

    [Fact]
    public void Coins_that_fly_are_shown_as_they_land_and_at_once_if_nobody_shows_them()
    {
        var shown = _coins.DisplayValue;
        Rules.Incomes.AddCurrencyToPlayer([new CurrencyAmountInt(_coins.Definition, 3)], 1, Vector3.Zero);
        Assert.Equal(shown + 3, _coins.DisplayValue);

        List<int> flights = [];
        // From here on somebody listens, so the next 4 coins are reported as a flight and the
        // shown value stays at +3 while the real one is already +7.
        _coins.SignalOnAnimateDifference.AddListener((_, flight) => flights.Add(flight.Difference));
        Rules.Incomes.AddCurrencyToPlayer([new CurrencyAmountInt(_coins.Definition, 4)], 1, Vector3.Zero);
        Assert.Equal((shown + 3, shown + 7), (_coins.DisplayValue, _coins.Value));
        Assert.Equal([4], flights);
    }

    [Fact]
    public void Score_pops_up_over_a_place_in_the_turn_of_the_player_and_counts_at_once()
    {
        var popups = Watch<ShowCurrencyAddedPopupEvent>();
        var score = Human.GetTotalScore();
        Rules.AddScore(Human, scores => scores.CityLevelUp, Capital.BaseCell, 2);
        // One level is worth 40, so two give 80, in the score as in the popup.
        Assert.Equal((score + 80, 80), (Human.GetTotalScore(), Assert.Single(popups).CurrencyToShow[0].Value));

        // In the rival's turn the score still counts, 80 + 40 = 120 for the human, but no further
        // popup appears for either player.
        World.CurrentPlayerNumber = 2;
        Rules.AddScore(Human, scores => scores.CityLevelUp, Capital.BaseCell, 1);
        Rules.AddScore(Rival, scores => scores.CityLevelUp, Capital.BaseCell, 1);
        Assert.Single(popups);
        Assert.Equal((score + 120, 40), (Human.GetTotalScore(), Rival.GetTotalScore()));
        // The score is also kept as a currency in the wallet, and both have to agree.
        Assert.Equal(Human.GetTotalScore(), Human.Wallet.GetCurrencyPocket<int>(Rules.ScoreManager!.ScoreCurrency!)!.Value);
    }
}
