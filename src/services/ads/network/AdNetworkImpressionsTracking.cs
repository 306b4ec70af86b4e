using Tavu.Analytics;

namespace Tavu.Adverts;

/// <summary>Something was shown.</summary>
/// <param name="AdNetwork">Who it came from.</param>
/// <param name="AdUnit">Where it was shown.</param>
/// <param name="InstanceName">Its kind.</param>
/// <param name="Revenue">What it earned, in dollars.</param>
public sealed record AdImpression(string AdNetwork, string AdUnit, string InstanceName, double? Revenue = null);

/// <summary>Tells what the provider beside it has shown.</summary>
[Requires(typeof(AAdverts))]
public sealed class AdNetworkImpressionsTracking : Component
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<AAdverts>().OnImpressionSignal.AddListener(OnImpression);
    }

    protected override void WhenDestroyed()
    {
        Get<AAdverts>()?.OnImpressionSignal.RemoveListener(OnImpression);
        base.WhenDestroyed();
    }

    private static void OnImpression(AdImpression impression)
    {
        if (AGame.TryGetService(out IAnalytics? analytics))
            analytics.LogEvent("ad_impression",
            [
                new AnalyticsParameter("ad_platform", GameProgram.Product),
                new AnalyticsParameter("ad_source", impression.AdNetwork),
                new AnalyticsParameter("ad_unit_name", impression.AdUnit),
                new AnalyticsParameter("ad_format", impression.InstanceName),
                new AnalyticsParameter("currency", "USD"),
                new AnalyticsParameter("value", impression.Revenue ?? 0),
            ]);
    }
}
