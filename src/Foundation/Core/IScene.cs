using Ardo.Ui;

namespace Ardo.Core;

/// <summary>A scene of the application, which the scene manager creates and releases.</summary>
public interface IScene
{
    /// <summary>Builds the scene. It calls PostUI_callback with <c>FadeOut</c> when the black screen may fade out.</summary>
    void Initialize(Action<FadeScreenUI.eState> PostUI_callback);

    void Update();

    void Release();

    void ConstructUI();

    void DestroyUI();

    eSCENE_TYPE GetSceneType();
}
