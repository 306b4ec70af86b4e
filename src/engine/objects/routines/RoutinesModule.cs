using System.Collections;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

/// <summary>Continues waiting routines once per frame, in order of their start.</summary>
internal sealed class RoutinesModule : Module<RoutinesModule>
{
    private readonly List<Routine> _routines = [];
    private Host _host = null!;
    private bool _someEnded;

    /// <summary>The frame at whose end a routine continues that asks for it now.</summary>
    public int NextFrameEnd => _host.Stage >= Stage.EndOfFrame ? Clock.Frame + 1 : Clock.Frame;

    public override void Begin(Host host) => _host = host;

    public override void Run(Stage stage)
    {
        if (stage is not (Stage.Routines or Stage.EndOfFrame))
            return;
        ContinueAll(stage == Stage.EndOfFrame);
        if (stage == Stage.EndOfFrame)
            _routines.RemoveAll(static r => !r.IsRunning);
    }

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
