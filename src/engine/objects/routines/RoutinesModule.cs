using System;
using System.Collections;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

/// <summary>Continues waiting routines once per frame, in order of their start.</summary>
internal sealed class RoutinesModule : IModule
{
    private static RoutinesModule? _current;

    private readonly List<Routine> _routines = [];
    private Host _host = null!;
    private bool _someEnded;

    public RoutinesModule() => _current = this;

    public static RoutinesModule Current => _current ?? throw new InvalidOperationException("No host is running: there are no routines.");

    /// <summary>The frame at whose end a routine continues that asks for it now.</summary>
    public int NextFrameEnd => _host.Stage >= Stage.EndOfFrame ? Clock.Frame + 1 : Clock.Frame;

    public void Begin(Host host) => _host = host;

    public void Run(Stage stage)
    {
        if (stage is not (Stage.Routines or Stage.EndOfFrame))
            return;
        ContinueAll(stage == Stage.EndOfFrame);
        if (stage == Stage.EndOfFrame)
            _routines.RemoveAll(static r => !r.IsRunning);
    }

    public void End() => _current = null;

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        (owner.Routines ??= []).Add(routine);
        _routines.Add(routine);
        routine.Start();
        return routine;
    }

    /// <summary>Others may wait for the routine that has ended, and go on in the same step.</summary>
    public void NoteEnd() => _someEnded = true;

    private void ContinueAll(bool atFrameEnd)
    {
        do
        {
            _someEnded = false;
            for (var i = 0; i < _routines.Count; i++)
                _routines[i].Continue(atFrameEnd);
        }
        while (_someEnded);
    }
}
