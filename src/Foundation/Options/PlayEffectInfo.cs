namespace Ardo.Options;

/// <summary>Which effect to play, where, for whom and how long.</summary>
/// <param name="path">Path of its template.</param>
/// <param name="playEffectType">How it ends.</param>
/// <param name="rootTr">What it is placed at; none takes the offset as a place in the world.</param>
/// <param name="posOffset">Along the root's own axes.</param>
/// <param name="rot">Degrees in the world instead of the root's; zero keeps those.</param>
/// <param name="scale">Zero keeps the template's.</param>
/// <param name="dbId">The unit that it belongs to, 0 for nobody.</param>
/// <param name="bAttached">It moves with the root.</param>
/// <param name="bUIEffect">It lies in a window.</param>
public record struct PlayEffectInfo(
    string path, EffectPlayTypes playEffectType, Transform? rootTr, Vector3 posOffset, Vector3 rot, Vector3 scale, int dbId, bool bAttached, bool bUIEffect);
