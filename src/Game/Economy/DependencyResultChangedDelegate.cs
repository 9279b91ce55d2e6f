namespace Gildenrow;

/// <summary>Tells that the value of the dependency may have changed.</summary>
public delegate void DependencyResultChangedDelegate(IEconomyDependency dependency);
