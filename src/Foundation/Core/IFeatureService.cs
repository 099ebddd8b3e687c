namespace Ardo.Core;

/// <summary>
/// What somebody needs of a feature that stands on him and that he doesn't know: he says so in an interface of his own, and the class of the feature that
/// fulfils it is found by itself. It keeps nothing; <see cref="FeatureServices.Get{T}"/> asks the one there is, <see cref="FeatureServices.All{T}"/> each.
/// </summary>
public interface IFeatureService;
