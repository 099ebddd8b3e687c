using Ardo.World;
using ardo_define;

namespace Ardo.Lobby;

// The two stages: the camp for selecting a character, and the stone circle for creating one.
public sealed partial class LobbyManager
{
    const string LOBBY_SCENE = ConfigData.LOBBY_SCENE_LOBBY_NAME, CREATE_SCENE = ConfigData.LOBBY_SCENE_CREATE_NAME;
    const string ANIM_CAMERA_OPEN = "character_select_open_camera";
    const float FADE_IN = 0.75f;

    readonly Dictionary<int, Node> m_dicPosTransform = [];
    readonly Dictionary<JobType_e, Vector3[]> m_dicJobPos = [];
    readonly List<Material> m_ExtraSharedMaterial = [];

    Node? m_lobbyObject, m_MapObject, m_objPlayerPosition, m_objPetPosition, m_objExtraRoot;
    LobbyCamera? m_MapCamera;

    public LobbyCamera? MapCamera => m_MapCamera;

    public Node? ObjPlayerPosition => m_objPlayerPosition;

    public Node? ObjPetPosition => m_objPetPosition;

    public void OnActiveLobbyCamera(bool bActive) => m_MapCamera.Live()?.OnActiveCamera(bActive);

    public void Release()
    {
        ReleaseModels();
        StopRoutines();
        m_listRenderer.Clear();
        m_ExtraSharedMaterial.Clear();
        m_dicPosTransform.Clear();
        m_dicJobPos.Clear();
        m_characterInfoDic.Clear();
        m_listCharacterData.Clear();
        m_lobbyObject = m_MapObject = m_objPlayerPosition = m_objPetPosition = m_objExtraRoot = null;
        m_MapCamera = null;
        SceneManager.UnloadScene(LOBBY_SCENE);
        SceneManager.UnloadScene(CREATE_SCENE);
        CameraHandler.Instance?.SetActiveCamera(isShow: true);
    }

    IEnumerator coLoadSelect()
    {
        if (m_lobbyObject is not null) yield break;
        for (Loading loading = SceneManager.LoadSceneAsync(LOBBY_SCENE, additive: true); !loading.Done;) yield return null;
        CameraHandler.Instance?.SetActiveCamera(isShow: false);
        m_MapObject?.Active = false;
        m_lobbyObject = Node.Find(LOBBY_SCENE);
        m_objPlayerPosition = Child("player_point");
        m_objPetPosition = Child("pet_point");
    }

    Node? Child(string name) => m_lobbyObject?.Children.FirstOrDefault(child => child.Name == name);

    IEnumerator coLoadCreate()
    {
        for (Loading loading = SceneManager.LoadSceneAsync(CREATE_SCENE, additive: true); !loading.Done;) yield return null;
        CameraHandler.Instance?.SetActiveCamera(isShow: false);
        m_lobbyObject?.Active = false;
        InitializeCreateBackground();
    }

    void InitializeCreateBackground()
    {
        m_MapObject = Node.Find(CREATE_SCENE);
        if (m_MapObject is null)
        {
            Debug.LogError("LobbyMap Load Failed.. character_select");
            return;
        }
        m_MapCamera = m_MapObject.GetBelow<LobbyCamera>(inactive: true);
        m_MapCamera?.Initialize();
        if (EngineFunc.FindChildByName("cha_point", m_MapObject) is { } points) m_listCharacterData.ForEach(data => TakePlace(points, data));
        m_objExtraRoot = EngineFunc.FindChildByName("extras", m_MapObject);
        foreach (Renderer renderer in m_objExtraRoot?.GetAll<Renderer>(below: true) ?? [])
            if (!m_ExtraSharedMaterial.Contains(renderer.SharedMaterial)) m_ExtraSharedMaterial.Add(renderer.SharedMaterial);
    }

    void TakePlace(Node points, CharacterData data)
    {
        if (EngineFunc.FindChildByName(ClassName(data.eJob, data.eSex), points) is not { } place) return;
        m_dicPosTransform[data.nMetaId] = place;
        if (!m_dicJobPos.TryGetValue(data.eJob, out Vector3[]? positions)) m_dicJobPos.Add(data.eJob, positions = new Vector3[3]);
        positions[(int)data.eSex] = place.LocalPosition with { Y = 0 };
    }

    static string ClassName(JobType_e job, sex_e sex) => job.ToString().ToLowerInvariant() + (sex == sex_e.female ? "_female" : "");

    /// <summary>Places a model of each class on the stage.</summary>
    IEnumerator coDisposeInCreate()
    {
        if (m_MapObject is null) yield return coLoadCreate();
        m_objExtraRoot?.Active = true;
        SetModelAlpha(1);
        m_listRenderer.Clear();
        foreach (Node model in m_dicModel.Values) model.Active = false;
        foreach (CharacterData data in m_listCharacterData)
            if (m_dicPosTransform.TryGetValue(data.nMetaId, out Node? place)) PlaceModel(data.nMetaId, place);
    }

    void OnSetObject(bool bSelect)
    {
        m_lobbyObject?.Active = bSelect;
        m_MapObject?.Active = !bSelect;
        foreach (Node model in m_dicModel.Values) model.Active = !bSelect;
    }

    IEnumerator coDirectInCreate()
    {
        if (m_MapCamera is { } camera)
        {
            camera.ResetData();
            PlayAnim(camera.Node, ANIM_CAMERA_OPEN, bInQueue: false);
            yield return Wait.Seconds(GetAnimLength(camera.Node, ANIM_CAMERA_OPEN));
        }
        if (m_eCurrentState != eSTATE.Create) yield break;
        m_MapCamera?.RotateAuto();
        MessageSender.Instance.LobbyPageEvent(ILobbyPage.eEVENT.MoveNextStep);
    }
}
