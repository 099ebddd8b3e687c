/*
 * Creates the scene's two root objects on entry and removes the windows and then those objects on
 * exit. Update and ConstructUI do nothing, since the work of the running game lies with the
 * created objects.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>The game scene. Its root node contains the <see cref="GameManager"/>, which loads the zone behind a loading window.</summary>
public sealed class InGame : IScene
{
    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
        // The objects are requested before the callback starts the fade-out.
        InitProcess();
        PostUI_callback(FadeScreenUI.eState.FadeOut);
    }

    public void Update()
    {
    }

    public void Release()
    {
        DestroyUI();
        DestroyProcess();
    }

    public void ConstructUI()
    {
    }

    public void DestroyUI()
    {
        DataManager.Instance.Access<UnreadNotices>().Keep();
        UIManager.Instance?.RemoveAll(bComplete: false);
    }

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.InGame;

    static void InitProcess()
    {
        EngineFunc.InstantResourceObj<Node>(ConfigData.ROOTMOTION_OBJECT_PATH);
        EngineFunc.InstantResourceObj<Node>(ConfigData.GAME_OBJECT_PATH);
    }

    static void DestroyProcess()
    {
        // Destroyed in the reverse order of creation; an instance that doesn't exist is skipped.
        GameManager.Instance?.Node.Destroy();
        RootMotionManager.Instance?.Node.Destroy();
    }
}
