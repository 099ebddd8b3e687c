using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using loading_meta;

namespace Ardo.World;

/// <summary>The 3D scene of the loading window, in which the player's character runs.</summary>
public sealed partial class LoadingManager : AutoSingletonMB<LoadingManager>, ILoadingScene
{
    const string RUN = "run";

    static readonly Vector3 PET_WITHOUT_VEHICLE_POSITION = new(0.15f, -0.52f, -2.5f), PET_WITH_VEHICLE_POSITION = new(0.15f, -0.6f, -2.5f);

    loading_data? m_defaultMeta;
    Node? m_vehicle;
    Node? m_pet;
    ClipPlayer? m_animPlayer;
    string m_strPlayerAnimClip = "";
    bool m_bIsVehicle;
    int m_petMetaId;
    readonly List<Node> m_listNPC = [];

    static string QuestKey(string character) => "Loading_MainQuest_" + character;

    /// <summary>The root of the scene, which is visible while this node is active.</summary>
    public Node? m_objectRoot { get; private set; }

    /// <summary>A copy of the character's model.</summary>
    public Node? m_player { get; private set; }

    /// <summary>Whether a scene has been prepared for the next change of zones.</summary>
    public bool bShowPlayer { get; private set; }

    /// <summary>The row with the texts and the picture that are used if no other row fits the zone.</summary>
    public loading_data? DefaultLoadingMeta => InitMeta();

    public bool IsShowPlayer => m_objectRoot.Live() is { Active: true };

    /// <summary>Shows the scene, if one has been prepared since the last call.</summary>
    public void ShowPlayer()
    {
        if (bShowPlayer && m_player.Live() is not null)
        {
            m_objectRoot?.Active = true;
            m_vehicle.Live()?.Active = m_bIsVehicle;
            m_pet.Live()?.Active = m_petMetaId > 0;
            PlayAnim();
        }
        bShowPlayer = false;
    }

    public void HidePlayer()
    {
        ClearNPC();
        if (m_player.Live() is not null) m_objectRoot?.Active = false;
    }

    /// <summary>Puts the scene at a node of a window. Null puts it back below the UI's root.</summary>
    public void AttachTo(Node? place)
    {
        if (m_objectRoot.Live() is not { } root) return;
        root.SetParent(place ?? UIManager.Instance?.Node, keepWorld: false);
        // The scene's unit of length is half the screen's height.
        float half = Canvas.Height / 2;
        // Without a window the scene is off screen. Otherwise it would cover the old zone until the loading window opens.
        Vector3 offset = place is null ? UIManager.HIDE_POS : UIManager.DEFAULT_POS;
        (root.LocalPosition, root.LocalRotation, root.LocalScale) = (offset + new Vector3(0, 0, fRootZ * half), Quaternion.Identity, new(half));
    }

    /// <summary>Saves the character's current main quest, on which the tips depend.</summary>
    public static void SaveMainQuestMetaId(int questMetaId)
    {
        if (DataManager.Instance.Player is { } player) Preferences.Set(QuestKey(player.UnitName), questMetaId);
    }

    public static int GetMainQuestMetaId() => Preferences.GetInt(QuestKey(DataManager.Instance.Access<Data.Account>().CharacterName));

    loading_data? InitMeta() => m_defaultMeta ??= LoadingLookups.First(ConditionType_e.ENTER_FIELD, row => row.MainQuest_list?.Contains(0) == true);

    void PlayAnim()
    {
        if (m_animPlayer?[m_strPlayerAnimClip] is null)
            RuntimeObjectManager.DynamicLoadAni([m_strPlayerAnimClip], m_animPlayer, DataManager.Instance.Player?.CharacterMetaData);
        Play(m_animPlayer, m_strPlayerAnimClip);
        if (m_bIsVehicle) Play(PlayerOf(m_vehicle), RUN);
        if (m_petMetaId > 0 && m_pet.Live() is { } pet)
        {
            pet.LocalPosition = m_bIsVehicle ? PET_WITH_VEHICLE_POSITION : PET_WITHOUT_VEHICLE_POSITION;
            Play(PlayerOf(pet), RUN);
        }
        foreach (Node npc in m_listNPC) Play(PlayerOf(npc), RUN);
    }

    void ClearNPC()
    {
        foreach (Node npc in m_listNPC) RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Model, npc, bPool: false);
        m_listNPC.Clear();
    }

    static ClipPlayer? PlayerOf(Node? model) => model.Live()?.GetBelow<ClipPlayer>(inactive: true);

    static void Play(ClipPlayer? player, string clip)
    {
        if (player?[clip] is not { } state) return;
        state.Wrap = WrapMode.Loop;
        player.Play(clip);
    }
}
