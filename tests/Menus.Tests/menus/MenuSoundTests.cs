/*
 * Checks that the menu list plays on the first screen and stays on for the custom map, and that
 * coins added one by one make a sound now and then, counted by Rattles before and after.
 */
using Xunit;

namespace Larkmere.Tests.Menus;

public sealed class MenuSoundTests : StartedGameFixture
{
    [Fact]
    public void The_menu_has_its_music_and_coins_rattle_where_they_are_counted()
    {
        AwaitMenu();
        Assert.Equal("MenuView", Host.PlayedList);
        Host.StepSeconds(2);
        var gold = Assets.Load<CurrencyDefinitionInt>("CurrencyGold").GetGlobalPocket()!;
        var before = Rattles;
        for (var coin = 0; coin < 60; coin++)
        {
            ((ACurrencyPocket<int>)gold).Add(1).ApplyToDisplayValue();
            Host.Step();
        }
        // Sixty coins in sixty steps may give 9 or 10 sounds, about one in six steps, so quick
        // coins share a rattle.
        Assert.InRange(Rattles - before, 9, 10);

        // The land that is looked at there is a match, too.
        VevIvaz.ScreenManager.ChangeScreen("CustomMap");
        Host.StepSeconds(4);
        Assert.Equal(("CustomMap", "MenuView"), (VevIvaz.ScreenManager.CurrentScreenID, Host.PlayedList));
    }

    /// <summary>
    /// Counts since the host began, so a test has to subtract an earlier count.
    /// </summary>
    private int Rattles => Host.PlayedSounds.Count(sound => sound.Group.SceneObject.Name == "CoinsBag");
}
