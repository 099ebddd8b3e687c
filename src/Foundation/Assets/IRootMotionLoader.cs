namespace Ardo.Assets;

/// <summary>Lets the patch process load the root motion data of the client project.</summary>
public interface IRootMotionLoader : IFeatureService
{
    void Load();
}
