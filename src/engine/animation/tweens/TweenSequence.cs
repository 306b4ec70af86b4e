using System;

namespace Engine.Animation;

public class TweenSequence : Tween
{
    public TweenSequence Append(Tween tween) => throw new System.NotImplementedException();
    public TweenSequence Join(Tween tween) => throw new System.NotImplementedException();
    public TweenSequence Insert(float at, Tween tween) => throw new System.NotImplementedException();
    public TweenSequence AppendInterval(float seconds) => throw new System.NotImplementedException();
    public TweenSequence AppendCallback(Action action) => throw new System.NotImplementedException();
    public TweenSequence InsertCallback(float at, Action action) => throw new System.NotImplementedException();
}
