using Engine.Hosting;
using Tavu.Consent;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests;

/// <summary>Base of tests that start the game as a player does who has agreed to all, been through the first match, and wants no lessons.</summary>
public abstract class StartedGameFixture : HostFixture
{
    protected StartedGameFixture() : base("Start", GameContent.Folder) => SkipFirstMatch(Host);

    /// <summary>Before the loader asks for it.</summary>
    public static void SkipFirstMatch(SteppedHost host)
    {
        Assert.True(host.StepUntil(() => AGame.HasInstance));
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = true;
        ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;
        if (!SaveData.ApplicationData.DisabledTutorials)
            SaveData.ApplicationData.ToggleTutorialsDisabledState();
    }

    protected void AwaitMenu() => Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }, 60));
}
