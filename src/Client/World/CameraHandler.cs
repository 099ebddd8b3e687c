using Ardo.Ui;

namespace Ardo.World;

/// <summary>The camera through which the player sees the world.</summary>
public sealed class CameraHandler : SingletonMB<CameraHandler>
{
    public Camera? MainCamera { get; private set; }

    /// <summary>Switches the camera's object; the windows in the world turn to the camera that takes its place.</summary>
    public void SetActiveCamera(bool isShow, Camera? replacedCamera = null)
    {
        MainCamera?.Node.Active = isShow;
        if (replacedCamera is not null || isShow) UIManager.Instance?.UIRepository3D.SetBillboardTargetCam(replacedCamera ?? MainCamera);
    }

    /// <summary>Switches the drawing only.</summary>
    public void SetEnableCamera(bool isEnable) => MainCamera?.Enabled = isEnable;

    protected override void OnCreated()
    {
        base.OnCreated();
        MainCamera = Node.GetBelow<Camera>(inactive: true);
    }
}
