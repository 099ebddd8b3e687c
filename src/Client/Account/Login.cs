using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The scene of the title screen, where the player logs in.</summary>
public sealed class Login : IScene
{
    Node? m_objLogin;

    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
        MetaTable.Instance.Load();
        ConfigManager.Instance.LoadConfig();
        // Loaded here, so that the first zone opens sooner.
        World.RootMotionDataManager.Instance.Load();
        m_objLogin = EngineFunc.InstantResourceObj<Node>(ConfigData.LOGIN_OBJECT);
        ConstructUI();
        PostUI_callback(FadeScreenUI.eState.FadeOut);
    }

    public void Update()
    {
    }

    public void Release()
    {
        DestroyUI();
        m_objLogin?.Destroy();
    }

    public void ConstructUI() => UIManager.Instance?.Register(eUI_TYPE.Login, bImmediatelyOpen: true);

    public void DestroyUI()
    {
        UIManager.Instance?.RemoveAll(bComplete: false);
        UIManager.Instance?.CloseAdultUI();
    }

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.Login;
}
