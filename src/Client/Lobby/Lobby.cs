using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Lobby;

/// <summary>The scene in which the player selects or creates a character.</summary>
public sealed class Lobby : IScene
{
    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
        EngineFunc.InstantResourceObj<Node>(ConfigData.LOBBY_OBJECT_PATH);
        ConstructUI();
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(0);
        LobbyManager.Instance?.Initialize(PostUI_callback);
    }

    public void Update()
    {
    }

    public void Release()
    {
        DestroyUI();
        LobbyManager.Instance?.Node.Destroy();
    }

    public void ConstructUI() => UIManager.Instance?.Register(eUI_TYPE.Lobby, bImmediatelyOpen: true);

    public void DestroyUI() => UIManager.Instance?.RemoveAll(bComplete: false);

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.Lobby;
}
