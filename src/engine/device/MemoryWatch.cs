/*
 * Raises the low memory call when the load reaches the collector's own threshold, and only on the
 * change from enough to low. It looks at most once in five unscaled seconds, and _isLow carries
 * one finding to the next.
 */
using System;
using Engine.Hosting;

namespace Engine;

/// <summary>Looks every few seconds whether the machine runs out of memory.</summary>
internal sealed class MemoryWatch : Module
{
    private const double SecondsBetweenLooks = 5;

    private double _nextLook = SecondsBetweenLooks;
    private Host _host = null!;
    private bool _isLow;

    public override void Begin(Host host) => _host = host;

    public override void Run(Stage stage)
    {
        if (stage != Stage.Begin || ClockModule.Current.UnscaledTime < _nextLook || !_host.IsLive)
            return;
        _nextLook = ClockModule.Current.UnscaledTime + SecondsBetweenLooks;
        var memory = GC.GetGCMemoryInfo();
        var wasLow = _isLow;
        // The load is zero until a first collection has measured it, and that must not count as
        // low.
        _isLow = memory.MemoryLoadBytes > 0 && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        if (_isLow && !wasLow)
            Device.RaiseLowMemory();
    }
}
