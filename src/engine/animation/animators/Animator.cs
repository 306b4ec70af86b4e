/*
 * Runs a setup's state machine for one object and holds the parameter values that callers set and
 * transitions test. Build makes the parameters, the behaviour copies and one AnimatorLayer per
 * root on first need, so Play and the parameter calls work before the component is enabled. While
 * it is enabled, AnimationModule calls Advance, which hands scaled time to the layers; they read
 * Parameters and BehavioursOf from here.
 */
using System;
using System.Collections.Generic;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>Plays the clips of a state machine on its object.</summary>
public sealed class Animator : Component, IAnimated
{
    private readonly List<AnimatorLayer> _layers = [];
    private AnimatorBehaviour[][] _behaviours = [];
    private AnimatorSetup? _setup;
    /// <summary>
    /// What the layers, behaviours and parameters were made from; Build compares it with _setup to
    /// see whether they are out of date.
    /// </summary>
    private AnimatorSetup? _built;
    private bool _isOn;

    /// <summary>Another one starts at once, from where the object rested before any animation.</summary>
    [Authored]
    public AnimatorSetup? Setup
    {
        get => _setup;
        set
        {
            if (_setup == value)
                return;
            _setup = value;
            if (_isOn)
                Start();
        }
    }

    /// <summary>0 freezes it.</summary>
    [Authored] public float Speed { get; set; } = 1;

    /// <summary>
    /// Stays at 1 over frames until a transition that tests it is followed, ResetTrigger is called
    /// or a start restores the values.
    /// </summary>
    public void SetTrigger(int id) => Set(id, 1);
    public void SetTrigger(string name) => SetTrigger(NameId.Of(name));
    public void ResetTrigger(int id) => Set(id, 0);
    public void ResetTrigger(string name) => ResetTrigger(NameId.Of(name));
    public bool GetBool(int id) => Get(id) != 0;
    public bool GetBool(string name) => GetBool(NameId.Of(name));
    public void SetBool(int id, bool value) => Set(id, value ? 1 : 0);
    public void SetBool(string name, bool value) => SetBool(NameId.Of(name), value);
    public int GetInt(int id) => Maths.ToInt(Get(id));
    public int GetInt(string name) => GetInt(NameId.Of(name));
    public void SetInt(int id, int value) => Set(id, value);
    public void SetInt(string name, int value) => SetInt(NameId.Of(name), value);
    public float GetFloat(int id) => Get(id);
    public float GetFloat(string name) => GetFloat(NameId.Of(name));
    public void SetFloat(int id, float value) => Set(id, value);
    public void SetFloat(string name, float value) => SetFloat(NameId.Of(name), value);
    public bool HasParameter(int id) => _setup.Exists() && _setup.IndexOf(id) >= 0;
    public bool HasParameter(string name) => HasParameter(NameId.Of(name));

    /// <summary>Acts at once, frozen or not. Without a layer it takes the first that has the state.</summary>
    public void Play(int state, int layer = -1, float normalizedTime = 0)
    {
        Build();
        // -1 searches all layers. Of four layers, 2 searches from 2 to below 3; 7 searches from 7
        // to below 4, so nothing, and ends in the warning.
        for (var i = Math.Max(0, layer); i < (layer < 0 ? _layers.Count : Math.Min(layer + 1, _layers.Count)); i++)
            if (_setup!.States.Find(s => s.Id == state && s.IsWithin(_layers[i].Root)) is { } found)
            {
                _layers[i].Play(found, normalizedTime);
                return;
            }
        EngineLog.Write(LogKind.Warning, $"The animator of \"{SceneObject.Name}\" has no such state to play.", this);
    }

    public void Play(string state, int layer = -1, float normalizedTime = 0) => Play(NameId.Of(state), layer, normalizedTime);

    /// <summary>Seconds that the present state of the layer lasts at normal speed.</summary>
    public float StateLength(int layer) => layer >= 0 && layer < _layers.Count ? _layers[layer].Length : 0;

    /// <summary>Puts all that clips have moved back to where it rested before.</summary>
    public void WriteDefaults()
    {
        foreach (var layer in _layers)
            layer.WriteRest();
    }

    /// <summary>In the order of the setup.</summary>
    public List<T> GetBehaviours<T>() where T : class
    {
        Build();
        var found = new List<T>();
        foreach (var behaviours in _behaviours)
            foreach (var behaviour in behaviours)
                if (behaviour is T fitting)
                    found.Add(fitting);
        return found;
    }

    internal float[] Parameters { get; private set; } = [];

    /// <summary>
    /// Index is the state's place in the setup's States, and _behaviours has one row for each in
    /// that order.
    /// </summary>
    internal AnimatorBehaviour[] BehavioursOf(AnimatorState state) => _behaviours[state.Index];

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _isOn = true;
        AnimationModule.Current.Add(this);
        Start();
    }

    protected override void WhenDisabled()
    {
        _isOn = false;
        AnimationModule.Current.Remove(this);
        base.WhenDisabled();
    }

    void IAnimated.Advance(float seconds)
    {
        // A negative speed freezes too; neither events nor transitions happen then.
        if (Speed <= 0)
            return;
        // By index, since a behaviour called in here may swap the setup; Build then changes
        // _layers, and a foreach would throw.
        for (var i = 0; i < _layers.Count; i++)
            _layers[i].Advance(seconds * Speed);
    }

    private void Start()
    {
        Build();
        // Needed even after Build, which returns early for the same setup. It precedes the layers
        // because their enter transitions test the values; what was set while disabled is lost.
        _setup?.CopyStartValues(Parameters);
        foreach (var layer in _layers)
            layer.Start();
    }

    private void Build()
    {
        if (_built == _setup)
            return;
        // Comes before the layers are cleared, as their bindings write the rest values back.
        WriteDefaults();
        // Set this early so that a behaviour which uses a parameter in WhenCreated gets the early
        // return above instead of building again without end.
        _built = _setup;
        _layers.Clear();
        _behaviours = [];
        if (!_setup.Exists())
            return;

        Parameters = new float[_setup.ParameterCount];
        _setup.CopyStartValues(Parameters);
        _behaviours = [.. _setup.States.ConvertAll(s => s.Behaviours.ConvertAll(b => b.CopyFor(this)).ToArray())];
        foreach (var root in _setup.Layers)
            _layers.Add(new(this, _setup, root));
        // Last, so that WhenCreated finds the parameters, the layers and the other behaviours in
        // place.
        foreach (var behaviours in _behaviours)
            foreach (var behaviour in behaviours)
                behaviour.WhenCreated();
    }

    private float Get(int id)
    {
        Build();
        var index = _setup?.IndexOf(id) ?? -1;
        return index < 0 ? 0 : Parameters[index];
    }

    /// <summary>
    /// An id that the setup lacks is ignored here and read as 0 by Get.
    /// </summary>
    private void Set(int id, float value)
    {
        Build();
        var index = _setup?.IndexOf(id) ?? -1;
        if (index >= 0)
            Parameters[index] = value;
    }
}
