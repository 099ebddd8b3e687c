namespace Ardo.Core;

/// <summary>The camera that shows the 3D world.</summary>
public interface IWorldCamera
{
    /// <summary>Null only before the game has started and after it has ended.</summary>
    static IWorldCamera? Instance => Managers.Find<IWorldCamera>();

    Camera? MainCamera { get; }

    /// <summary>The node that carries the camera.</summary>
    Node Node { get; }

    /// <summary>Enables or disables the camera. It is disabled while a window covers the whole screen.</summary>
    void SetEnableCamera(bool isEnable);

    /// <summary>Tells the camera that a cut-scene starts or ends.</summary>
    void SetPlayCutScene(bool val);

    void SetActiveCamera(bool isShow, Camera? replacedCamera = null);
}
