namespace Ardo.Core;

/// <summary>The camera that shows the world, for all that is drawn over it or heard near it.</summary>
public interface IWorldCamera
{
    /// <summary>None outside the world.</summary>
    static IWorldCamera? Instance => Managers.Find<IWorldCamera>();

    Camera? MainCamera { get; }

    /// <summary>The rig that carries it.</summary>
    Node Node { get; }

    /// <summary>Windows that fill the screen rest it.</summary>
    void SetEnableCamera(bool isEnable);

    /// <summary>A cut-scene has the screen to itself.</summary>
    void SetPlayCutScene(bool val);

    void SetActiveCamera(bool isShow, Camera? replacedCamera = null);
}
