using System.Runtime.CompilerServices;
using action_meta;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Shows warning areas on the ground where an attack will hit.</summary>
public static class SkillGuides
{
    const string CIRCLE = "common/CrashGuideCircle", DOUGHNUT = "common/CrashGuideDoughnet";
    const string DEBUG_SPHERE = "common/DebugHitSphere", DEBUG_CUBE = "common/DebugHitCube";
    const float MARKER_SECONDS = 1;

    /// <summary>How many times the triangles of an area are divided into four, so that the area follows the ground.</summary>
    const int GUIDE_STEPS = 2;

    /// <summary>Height of the areas above the ground, so that they stay visible where the ground is drawn in low detail and up to 0.14 m higher.</summary>
    static readonly Vector3 s_AboveGround = Vector3.UnitY * 0.14f;

    public static void ShowCrashCircleGuide(float radius, Vector3 vPos, int numOfPoints, float lifeTime, GuideType_e guideType) =>
        ShowGuide(CIRCLE, SkillGuideMeshes.Disc(radius, numOfPoints), vPos, Quaternion.Identity, lifeTime, guideType);

    public static void ShowCrashDoughnutGuide(
        Vector3 vPos, int numOfPoints, float minDist, float maxDist, float lifeTime, GuideType_e guideType) =>
        ShowGuide(DOUGHNUT, SkillGuideMeshes.Doughnut(numOfPoints, minDist, maxDist), vPos, Quaternion.Identity, lifeTime, guideType);

    /// <summary>Shows a rectangle: the scale's X is its width, Z its depth.</summary>
    public static void ShowCrashQuadGuide(
        string strPath, GuideType_e guideType, Vector3 scale, Quaternion qRot, Vector3 vPos, float lifeTime) =>
        ShowGuide(strPath, SkillGuideMeshes.Quad(scale.X, scale.Z), vPos, SpaceMath.Euler(0, 180, 0) * qRot, lifeTime, guideType);

    /// <summary>Shows a sector of a disc. Units closer than <paramref name="nearDistance"/> aren't hit.</summary>
    public static void ShowDebugColliderSector(
        string strPath, GuideType_e guideType, float fStartAngle, float fEndAngle, float nearDistance, float fDistance,
        Vector3 vPos, Quaternion rootRotation, float lifeTime)
    {
        SkillGuideEffect? guide =
            ShowGuide(strPath, SkillGuideMeshes.Sector(fStartAngle, fEndAngle, fDistance), vPos, rootRotation, lifeTime, guideType);
        if (nearDistance > 0) guide?.EnableDistanceClip(nearDistance, fDistance, vPos);
    }

    /// <summary>Shows a sphere for one second; for developers only.</summary>
    public static void ShowDebugColliderSphere(float fRadius, Vector3 vPos) => ShowDebugSphere(DEBUG_SPHERE, 2 * fRadius, vPos);

    public static void ShowDebugColliderCube(Vector3 vHalfExtents, Quaternion qRot, Vector3 vPos) =>
        ShowMarker(DEBUG_CUBE, vHalfExtents, qRot, vPos);

    public static void ShowDebugSphere(string strPath, float fRadius, Vector3 vPos) =>
        ShowMarker(strPath, new(fRadius), Quaternion.Identity, vPos);

    static void ShowMarker(string path, Vector3 scale, Quaternion rotation, Vector3 place)
    {
        if (EngineFunc.InstantResourceObj<Node>(path) is not { } marker) return;
        (marker.Position, marker.Rotation, marker.LocalScale) = (place, rotation, scale);
        marker.Add<Core.Timer>().setTimer(
            useRealTime: false, MARKER_SECONDS, delOnFinish: false, delGameObjectOnFinish: true, repeat: false, null);
    }

    static SkillGuideEffect? ShowGuide(
        string path, Mesh mesh, Vector3 place, Quaternion rotation, float lifeTime, GuideType_e guideType,
        [CallerMemberName] string shape = "")
    {
        if (EngineFunc.InstantResourceObj<Node>(path) is not { } guide) return null;
        (guide.Position, guide.Rotation) = (place + s_AboveGround, rotation);
        Vector3 middle = place;
        if (NavMeshManager.getNearestPoint(place, ref middle))
            mesh = SkillGuideMeshes.Drape(mesh, GUIDE_STEPS, vertex =>
            {
                Vector3 ground = place + Vector3.Transform(vertex, rotation);
                return NavMeshManager.getNearestPoint(ground, ref ground) ? ground.Y - place.Y : 0;
            });
        guide.Get<MeshRenderer>()?.Mesh = mesh;
        SkillGuideEffect? effect = guide.Get<SkillGuideEffect>();
        if (effect is null) Debug.LogError($"CommonFunc :: {shape} guidEffect == null!!!");
        effect?.LifeTime = lifeTime;
        effect?.SetGuideType(guideType);
        return effect;
    }
}
