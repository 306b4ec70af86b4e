/*
 * Lets objects hear when they enter or leave the global data.
 */
namespace Tavu.Core;

public interface IGlobalDataRegisteredCallback
{
    void OnRegisteredInGlobalData();
}

public interface IGlobalDataUnregisteredCallback
{
    void OnUnregisteredFromGlobalData();
}
