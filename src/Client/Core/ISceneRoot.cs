using Ardo.Ui;

namespace Ardo.Core;

/// <summary>A manager that builds its scene over several frames and calls back when the screen may fade in.</summary>
public interface ISceneRoot
{
    void Initialize(Action<FadeScreenUI.eState> PostUI_callback);
}
