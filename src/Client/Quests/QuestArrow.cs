using Ardo.World;

namespace Ardo.Quests;

/// <summary>Calculates direction and distance from the player to a place, for arrows on the screen.</summary>
public static class QuestArrow
{
    /// <summary>Returns the rotation in degrees of an arrow sprite that points up; 0 is straight ahead of the camera. Null without a player.</summary>
    public static float? AngleTo(Vector3 place)
    {
        if (UnitManager.Instance?.PC is not { } pc || CameraHandler.Instance?.MainCamera is not { } camera) return null;
        Vector3 ahead = pc.p_Transform.Position - camera.Node.Position, there = place - pc.p_Transform.Position;
        if (new Vector2(there.X, there.Z).Length() < 0.1f) return 0;
        return (MathF.Atan2(ahead.X, ahead.Z) - MathF.Atan2(there.X, there.Z)) * 180 / MathF.PI;
    }

    /// <summary>Returns the horizontal distance in metres from the player to a place; null without a player.</summary>
    public static float? DistanceTo(Vector3 place) => UnitManager.Instance?.PC is { } pc
        ? Vector2.Distance(new(place.X, place.Z), new(pc.p_Transform.Position.X, pc.p_Transform.Position.Z)) : null;
}
