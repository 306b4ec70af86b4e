using Tavu.Analytics;

namespace Analytics;

/// <summary>Tells those who look after the game how it is played.</summary>
public abstract class OrbitanneAnalyticsManager : BaseAnalyticsManager
{
    /// <summary>From now on it listens to the game.</summary>
    public abstract void Initialize();

    public abstract void LogFinishedTutorialStep(string stepIdentifier);

    /// <summary>The player has paid to get there what a song would have brought.</summary>
    public abstract void RewardedVideoPaidSkip(string locationSkipID);
}
