namespace Ardo.Core;

/// <summary>
/// Marks interfaces through which a lower-level project uses features that it can't reference. The implementing class is found by reflection and must have no
/// state. <see cref="FeatureServices.Get{T}"/> returns the only implementation, <see cref="FeatureServices.All{T}"/> all of them.
/// </summary>
public interface IFeatureService;
