using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The scene of the world; its root carries the game manager, which loads the zone behind a loading window.</summary>
public sealed class InGame : IScene
{
    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
        CommonFunc.InstantResourceObj<Node>(ConfigData.ROOTMOTION_OBJECT_PATH);
        CommonFunc.InstantResourceObj<Node>(ConfigData.GAME_OBJECT_PATH);
        PostUI_callback(FadeScreenUI.eState.FadeOut);
    }

    public void Update()
    {
    }

    public void Release()
    {
        DestroyUI();
        Managers.Destroy("GameManager", "RootMotionManager");
    }

    public void ConstructUI()
    {
    }

    public void DestroyUI() => UIManager.Instance?.RemoveAll(bComplete: false);

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.InGame;
}
