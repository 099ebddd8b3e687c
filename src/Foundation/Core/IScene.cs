using Ardo.Ui;

namespace Ardo.Core;

/// <summary>One scene of the application; the scene manager makes and releases it.</summary>
public interface IScene
{
    /// <summary>Builds the scene, which calls back with <c>FadeOut</c> once the screen may fade in.</summary>
    void Initialize(Action<FadeScreenUI.eState> PostUI_callback);

    void Update();

    void Release();

    void ConstructUI();

    void DestroyUI();

    eSCENE_TYPE GetSceneType();
}
