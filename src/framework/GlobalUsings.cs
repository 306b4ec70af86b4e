// Names that nearly every file above the engine needs. Tavu.Core.Events and the observables stay out: names of theirs
// hide some of System, so the files that need more of them than stands at the end open them below their namespace line.
global using System;
global using System.Collections;
global using System.Collections.Generic;
global using System.Diagnostics.CodeAnalysis;
global using System.Linq;
global using System.Numerics;
global using Engine;
global using Tavu.Core;
global using Tavu.Core.ExtensionMethods;
global using Tavu.Core.GlobalManager;
global using Tavu.Core.Utils;
global using Tavu.DataStructures;
global using Tavu.DataStructures.PriorityCollections;
global using Tavu.Loader;
global using Tavu.Saving;
global using Tavu.Utils;
global using Tavu.Utils.Helpers;
global using Tavu.Utils.Helpers.Random;

// Names of ours that hide one of System.
global using EventArgs = Tavu.DataStructures.EventArgs;
global using EventHandler = Tavu.DataStructures.EventHandler;
global using Version = Tavu.Core.Versions.Version;

// What nearly everybody needs of the event bus.
global using EventAggregator = Tavu.Core.Events.EventAggregator;
global using EventSubscriptions = Tavu.Core.Events.EventSubscriptions;
global using HandlerPriority = Tavu.Core.Events.HandlerPriority;
global using IEvent = Tavu.Core.Events.IEvent;
global using IEventAggregator = Tavu.Core.Events.IEventAggregator;
