namespace Ardo.Assets;

/// <summary>Loads the root motion data, which a feature keeps.</summary>
public interface IRootMotionLoader : IFeatureService
{
    void Load();
}
