/*
 * Holds as long as a HexInitialTutMatchController is registered as a service, whatever state that
 * controller is in.
 */
using Tavu.Modules;
using Tutorials;

namespace Conditions;

/// <summary>The first match is being played.</summary>
[JsonTypeName(nameof(InitialMatchTutControllerActiveCondition))]
public sealed class InitialMatchTutControllerActiveCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.IsServiceRegistered<HexInitialTutMatchController>();
}
