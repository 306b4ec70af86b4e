namespace Tavu.Adverts.AdsDebug;

/// <summary>The place for testers' switches about adverts. There are none yet.</summary>
public sealed class InitializeAdsDebugOptions : Component;
