using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The game's first scene: it shows the opening logos and then starts patching.</summary>
public sealed class Intro : IScene
{
    /// <summary>Builds the scene. It doesn't use the callback, but closes the fade window at once, so that the intro starts without a fade.</summary>
    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
        EngineFunc.InstantResourceObj<Node>(ConfigData.INTRO_OBJECT_PATH);
        EngineFunc.InstantResourceObj<Node>(ConfigData.ASSETBUNDLE_MANAGER);
        ConstructUI();
        UIManager.Instance?.Get<IntroUI>(eUI_TYPE.Intro)?.RegisterEvent(IntroEnder);
    }

    public void Update()
    {
    }

    public void Release()
    {
        DestroyUI();
        IntroManager.Instance?.Node.Destroy();
    }

    public void ConstructUI()
    {
        Debug.Log("Intro ConstructUI");
        if (UIManager.Instance is not { } ui) return;
        ui.Register(eUI_TYPE.Intro, bImmediatelyOpen: true);
        ui.DontDestoryRegister(eUI_TYPE.FadeScreen, bOpen: true);
        if (Main.IsDevelopment) ui.DontDestoryRegister(eUI_TYPE.Dev, bOpen: false);
        ui.Close(eUI_TYPE.FadeScreen, bImmediate: true, bDestroy: false);
        ui.OpenViewUI();
    }

    public void DestroyUI() => UIManager.Instance?.RemoveAll(bComplete: false);

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.Intro;

    static void IntroEnder()
    {
        bool test = Main.Instance?.DEV.GameMode == Developer.GAME_MODE.TEST;
        SceneManager.Instance?.ChangeScene(test ? eSCENE_TYPE.TestInGame : eSCENE_TYPE.Patch);
        if (Main.IsDevelopment) UIManager.Instance?.Open(eUI_TYPE.Dev);
    }
}
