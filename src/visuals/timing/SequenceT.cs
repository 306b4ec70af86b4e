namespace Wendamar.Framework.Animation.TimeControler;

/// <summary>Repeats a whole set of loops, with a pause between the sets.</summary>
internal sealed class SequenceT
{
    private int _repetitions, _repetitionsLeft;
    private float _delay, _delayLeft;

    public BasicT Loop { get; } = new();

    public bool IsCompleted => Loop.IsCompleted && !IsRepeating && _delayLeft <= 0;

    private bool IsRepeating => _repetitions == -1 || _repetitionsLeft > 0;

    /// <param name="repetitions">After the first set; -1 for no end.</param>
    public void Reset(int repetitions, float delay)
    {
        _repetitions = _repetitionsLeft = repetitions;
        _delay = _delayLeft = delay;
    }

    public float Update(float increment, float deltaTime)
    {
        if (!Loop.IsCompleted)
            return Loop.Update(increment, deltaTime);
        if (IsRepeating && (_delayLeft -= deltaTime) <= 0)
        {
            _repetitionsLeft--;
            _delayLeft = IsRepeating ? _delay : 0;
            Loop.StartOver();
        }
        return Loop.Progress;
    }
}
