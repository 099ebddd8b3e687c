using Ardo.Ui;

namespace Ardo.World;

/// <summary>The camera through which the player sees the world, on a rig that follows a unit.</summary>
public sealed partial class CameraHandler : SingletonMB<CameraHandler>
{
    public Camera? MainCamera { get; private set; }

    /// <summary>How the rig follows its unit.</summary>
    public FollowTarget? CurrentCamera { get; private set; }

    /// <summary>Switches the camera's object; the windows in the world turn to the camera that takes its place.</summary>
    public void SetActiveCamera(bool isShow, Camera? replacedCamera = null)
    {
        MainCamera?.Node.Active = isShow;
        if (replacedCamera is not null || isShow) UIManager.Instance?.UIRepository3D.SetBillboardTargetCam(replacedCamera ?? MainCamera);
    }

    /// <summary>Switches the drawing only.</summary>
    public void SetEnableCamera(bool isEnable) => MainCamera?.Enabled = isEnable;

    /// <summary>Takes the place and the view of a scene's own camera, which is switched off.</summary>
    public void StandAt(Camera view)
    {
        if (MainCamera is not { } main) return;
        (main.Node.Position, main.Node.Rotation) = (view.Node.Position, view.Node.Rotation);
        (main.FieldOfView, main.Near, main.Far) = (view.FieldOfView, view.Near, view.Far);
        view.Enabled = false;
    }

    /// <summary>Follows a unit from behind, as near as the player likes it in this zone.</summary>
    public void SetTargetNPosition(UnitController unit)
    {
        InitCamera();
        CurrentCamera?.SetTargetNPosition(unit);
    }

    /// <summary>Follows nobody.</summary>
    public void Clear() => CurrentCamera?.LookTarget(null);

    /// <summary>A direction of the pad on the ground before the camera.</summary>
    public Vector3 TurnByCamera(Vector3 dir)
    {
        if (MainCamera is not { } main || dir == Vector3.Zero) return dir;
        return Vector3.Transform(dir, Space.Look(main.Node.Forward with { Y = 0 }));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MainCamera = Node.GetBelow<Camera>(inactive: true);
        CurrentCamera = Node.Get<FollowTarget>();
        // The interface has a camera of its own.
        MainCamera?.Mask &= ~Layers.Mask("UI", "HideUI");
        MainCamera?.LayerDistances[Layers.Index("NPC")] = NPC_DISTANCE;
    }
}
