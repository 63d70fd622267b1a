/*
 * Collects service types in unprovided and providers with their priority in dormant, until
 * StartProviders asks Get for each waiting service. Types and providers already known are logged
 * and not added twice.
 */
namespace Quorvel;

public sealed partial class ServiceResolver
{
    public bool AddService(Type serviceType)
    {
        if (!typeof(IService).IsAssignableFrom(serviceType))
        {
            CoreLogger.LogWarning(loggerModule, $"cannot add incompatible type {serviceType.Name} to loader of {nameof(IService)}");
            return false;
        }
        if (IsServiceKnown(serviceType)) Debug($"service {serviceType.Name} already handled by this container");
        else unprovided.Add(serviceType);
        // True for a known service too; false means only that the type isn't an IService.
        return true;
    }

    /// <summary>The lowest priority is tried first.</summary>
    public void AddProvider(IService provider, int priority)
    {
        if (IsProviderKnown(provider)) Debug($"provider {provider.GetType().Name} already handled by this container");
        else dormant.Add(new(provider, priority));
    }

    public void StartProviders()
    {
        Debug("resolver starting all providers...");
        // Goes through a copy, so that unprovided may change while Get runs.
        foreach (var service in unprovided.ToArray())
            if (Get(service) is { } provider) Debug($"resolver will now provide for service {service.Name} with {provider.GetType().Name}");
    }
}
