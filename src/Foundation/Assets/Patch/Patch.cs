/*
 * Creates the patch object, opens the patch window and only then reports FadeOut through the
 * callback; Release removes the windows first and destroys the object after them, and Update has
 * nothing to do.
 */
using Ardo.Assets;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The game's second scene: it patches the game and then opens the login.</summary>
public sealed class Patch : IScene
{
    Node? m_objPatch;

    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
        m_objPatch = EngineFunc.InstantResourceObj<Node>(ConfigData.PATCH_OBJECT);
        ConstructUI();
        PostUI_callback(FadeScreenUI.eState.FadeOut);
    }

    public void Update()
    {
    }

    public void Release()
    {
        DestroyUI();
        // Still null if Initialize has not run.
        m_objPatch?.Destroy();
    }

    public void ConstructUI() => UIManager.Instance?.Open<PatchDownloadUI, UIEmptyParam>(eUI_TYPE.PatchDownload, default);

    public void DestroyUI() => UIManager.Instance?.RemoveAll(bComplete: false);

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.Patch;
}
