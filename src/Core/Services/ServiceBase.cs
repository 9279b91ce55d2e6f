namespace Quenmark.Core;

/// <summary>A feature that lives as a component on the services' object.</summary>
public abstract class ServiceBase : Component, IServiceBase
{
    bool _isInitialized;

    public virtual bool isInitialized => _isInitialized;

    public virtual void Initialize() => _isInitialized = true;

    protected void InitLogBreadCrumb(string serviceName = "ServiceBase") =>
        BugSnagHelper.LogBreadCrumb("[Service] Initializing " + serviceName);
}
