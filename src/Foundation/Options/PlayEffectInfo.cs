namespace Ardo.Options;

/// <summary>Describes an effect to play.</summary>
/// <param name="path">Path of the effect's template.</param>
/// <param name="playEffectType">What happens to the effect at its end.</param>
/// <param name="rootTr">The node at which the effect is placed; with null, posOffset is a world position.</param>
/// <param name="posOffset">Offset along the axes of the root.</param>
/// <param name="rot">World rotation in degrees; zero uses the rotation of the root.</param>
/// <param name="scale">Zero uses the scale of the template.</param>
/// <param name="dbId">The unit that the effect belongs to; 0 for none.</param>
/// <param name="bAttached">Whether the effect moves with the root.</param>
/// <param name="bUIEffect">Whether the effect is part of a window.</param>
public record struct PlayEffectInfo(
    string path, EffectPlayTypes playEffectType, Transform? rootTr, Vector3 posOffset, Vector3 rot, Vector3 scale, int dbId, bool bAttached, bool bUIEffect);
