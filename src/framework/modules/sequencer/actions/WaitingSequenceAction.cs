namespace Tavu.Modules;

/// <summary>Holds up what comes behind it until its creator says that the awaited thing has happened.</summary>
public class WaitingSequenceAction : ACoroutineSequenceAction
{
    public bool IsFinished { get; set; }

    protected override IEnumerator CoroutineMethod()
    {
        while (!IsFinished)
            yield return null;
    }
}
