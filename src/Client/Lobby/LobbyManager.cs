/*
 * Keeps the account's characters, the selected one and the number of locked slots, and switches
 * the lobby between the stage for selecting a character and the stage for creating one. Initialize
 * requests the character list and waits until a stage object exists; the answer comes back through
 * SetCharacterList, and a call of ChangeState then picks the stage. The state is written inside
 * the coroutine that ChangeState starts, not by the call itself. Positions in the list follow the
 * ascending ids of the dictionary, and the account saves the last character as such a position.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Options;
using Ardo.Platform;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using character_meta;
using storeproduct_meta;

namespace Ardo.Lobby;

/// <summary>Manages the lobby with the account's characters, and the stages for selecting and creating a character.</summary>
public sealed partial class LobbyManager : SingletonMB<LobbyManager>
{
    /// <summary>
    /// _BEGIN is the default value, so a new manager reports it until the first change of state.
    /// LobbyReceiver takes it as the sign that the opening stage still has to be chosen.
    /// </summary>
    public enum eSTATE
    {
        _BEGIN = 0,
        Select = 1,
        Create = 2,
        WaitForGame = 3,
        ReadyToGame = 4,
        _END = 5,
    }

    /// <summary>A combination of class and sex that the player can create.</summary>
    public readonly record struct CharacterData(JobType_e eJob, sex_e eSex, int nMetaId);

    readonly List<CharacterData> m_listCharacterData = [];

    /// <summary>The account's characters by their ids, which is the order of their creation.</summary>
    readonly SortedDictionary<long, ardo_msg_lobby.LobbyCharacterInfo> m_characterInfoDic = [];

    eSTATE m_eCurrentState;
    /// <summary>
    /// May hold an id that isn't in the dictionary, such as 0 before a selection;
    /// GetCharacterInfo() then falls back to the first character.
    /// </summary>
    long m_lSelectDbId;
    int m_nExpandItemMetaId, m_nLockSlotCount;

    public event Action? actionAutoRotateEnd;
    public event Action? actionSelectRotateEnd;

    public eSTATE p_eCurrentState => m_eCurrentState;

    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    /// <summary>
    /// Appends to m_listCharacterData without clearing it, so it is meant to run once for an
    /// instance. onEnder is called with FadeOut only after coLoadLevel has seen a stage object.
    /// </summary>
    public void Initialize(Action<FadeScreenUI.eState> onEnder)
    {
        DataManager.Instance.Access<Data.World>().InitLoadTable();
        ContentsOpenManager.Instance.ResetOpenMileStone();
        ContentsOpenManager.Instance.OpenContentsFromMilestone(Main.Instance?.p_Milestone ?? 0);
        foreach (character_data row in MetaTable.Instance.All<character_data>())
            if (GameDataFunc.IsOpenCharacter(row)) m_listCharacterData.Add(new(row.JobType, row.Sex, row.Meta_id));
        StartRoutine(coLoadLevel(onEnder));
        CameraHandler.Instance?.Node.Position = default;
    }

    /// <summary>
    /// A request for the state that is already current does nothing. With a fade, the state changes
    /// only after FADE_IN seconds, so code that runs right after this call still reads the old
    /// p_eCurrentState.
    /// </summary>
    public void ChangeState(eSTATE eState, bool bUseFade)
    {
        if (eState != m_eCurrentState) StartRoutine(coChangeState(eState, bUseFade));
    }

    /// <summary>
    /// Replaces the whole list instead of merging, so characters that are missing from the new list
    /// disappear.
    /// </summary>
    public void SetCharacterList(IEnumerable<ardo_msg_lobby.LobbyCharacterInfo> list)
    {
        m_characterInfoDic.Clear();
        foreach (ardo_msg_lobby.LobbyCharacterInfo info in list) AddInfos(info);
        StartDeleteCount();
    }

    /// <summary>For testers: adds twelve copies of the characters in a list, with other levels.</summary>
    public static void TestAddCharacterInfo(List<ardo_msg_lobby.LobbyCharacterInfo> list)
    {
        const int COPIES = 12, FIRST_ID = 10_000, LEVELS = 50, SPREAD = 100;
        // The list grows while the loop runs, so later rounds can copy earlier copies: from one
        // character, round 0 copies it, round 1 copies that copy, and twelve are still added. An
        // empty list stays empty.
        for (int i = 0; i < COPIES && i < list.Count; i++)
        {
            // Writing the record to bytes and reading them into a new one gives a separate object,
            // so the changes below don't touch the source.
            ardo_msg_lobby.LobbyCharacterInfo copy = Records.Read(list[i].ToBytes(), new ardo_msg_lobby.LobbyCharacterInfo());
            (copy.Db_id, copy.Name, copy.Level, copy.Exp) = (FIRST_ID + i, $"테스트{i}", (short)App.Random.Next(1, LEVELS), 0);
            copy.Cp += App.Random.Next(-SPREAD, SPREAD);
            (copy.Equip_pet_item_meta_id, copy.Is_guild_member, copy.Delete_request_date) = (0, false, 0);
            list.Add(copy);
        }
    }

    /// <summary>Fills the character selection with copies of the account's characters.</summary>
    public void ShowTestCharacters()
    {
        List<ardo_msg_lobby.LobbyCharacterInfo> list = [.. m_characterInfoDic.Values];
        TestAddCharacterInfo(list);
        // The copies have the ids 10000 to 10011, so calling this again overwrites them in the
        // dictionary instead of adding twelve more.
        list.ForEach(AddInfos);
        UIManager.Instance?.Refresh(eUI_TYPE.Lobby);
    }

    /// <summary>
    /// An entry with the same id is replaced, so this serves for new and for updated characters.
    /// </summary>
    public void AddInfos(ardo_msg_lobby.LobbyCharacterInfo info) => m_characterInfoDic[info.Db_id] = info;

    /// <summary>
    /// Sets the number of locked character slots and the store product that unlocks them. −1 stands for all slots that the product can unlock.
    /// </summary>
    public void SetCharacterSlotInfo(int nCount, int nMetaId)
    {
        m_nExpandItemMetaId = nMetaId;
        // A product that isn't in the table gives 0 locked slots. For a count other than −1, the
        // table isn't read.
        m_nLockSlotCount = nCount != -1 ? nCount : MetaTable.Instance.Get<storeproduct_data>(nMetaId)?.Buy_limit_count ?? 0;
    }

    public int GetLockSlotCount() => m_nLockSlotCount;

    public int GetExpandItemMetaId() => m_nExpandItemMetaId;

    public void OnSelectCharacterInfo(long lDbId) => m_lSelectDbId = lDbId;

    public long GetSelectDbID() => m_lSelectDbId;

    /// <summary>
    /// IndexOf gives −1 for an unknown id, which Math.Max turns into 0. With the ids 5, 9 and 12,
    /// the id 9 gives 1 and the id 7 gives 0.
    /// </summary>
    public int GetSelectCharacterIndex(long lCharacterDbId) => Math.Max(m_characterInfoDic.Keys.ToList().IndexOf(lCharacterDbId), 0);

    public int GetCharacterInfoCount() => m_characterInfoDic.Count;

    /// <summary>
    /// Takes a position, while the overload with a long takes an id, so the type of the argument
    /// decides which lookup runs. A position outside the list gives null, not the first character.
    /// </summary>
    public ardo_msg_lobby.LobbyCharacterInfo? GetCharacterInfo(int nIndex) => m_characterInfoDic.Values.ElementAtOrDefault(nIndex);

    /// <summary>Returns the character with this id or, if there is none, the first one.</summary>
    public ardo_msg_lobby.LobbyCharacterInfo? GetCharacterInfo(long lDbId) => GetCharcterInfo(lDbId) ?? m_characterInfoDic.Values.FirstOrDefault();

    /// <summary>Returns the selected character or, if there is none, the first one.</summary>
    public ardo_msg_lobby.LobbyCharacterInfo? GetCharacterInfo() => GetCharacterInfo(m_lSelectDbId);

    /// <summary>Returns the character with this id, or null.</summary>
    public ardo_msg_lobby.LobbyCharacterInfo? GetCharcterInfo(long lDbID) => m_characterInfoDic.GetValueOrDefault(lDbID);

    public int GetSumCharacterLevel() => m_characterInfoDic.Values.Sum(info => info.Level);

    /// <summary>
    /// Does nothing for an empty name or an unknown meta id. The class is taken from the table row,
    /// not from the caller, and the character joins the list once the server's answer reaches
    /// AddInfos.
    /// </summary>
    public void CreateCharacter(string strName, int nMetaID, int nHairIndex, int nEyeIndex, int nSkinIndex, List<int> listDefaultEquipItems)
    {
        if (string.IsNullOrEmpty(strName) || MetaTable.Instance.Get<character_data>(nMetaID) is not { } row) return;
        NetworkManager.Instance?.cq_lobby_add_character(strName, nMetaID, row.JobType, nHairIndex, nEyeIndex, nSkinIndex, listDefaultEquipItems);
    }

    /// <summary>
    /// Class and level come from the selected character, not from lCharacterDbId, so
    /// OnSelectCharacterInfo has to be called with the same id before.
    /// </summary>
    public void StartGame(long lCharacterDbId, int nCharacterMetaId, string strCharacterName)
    {
        MyAccount.SaveLocalServerSelectCharIndex(GetSelectCharacterIndex(lCharacterDbId));
        MyAccount.SetCharacterDbID(lCharacterDbId);
        MyAccount.SetCharacterMetaId(nCharacterMetaId);
        MyAccount.SetCharacterName(strCharacterName);
        AnalyticsService analytics = ServiceManager.Instance.GetServiceProvider().GetAnalytics();
        if (GetCharacterInfo() is { } info)
        {
            MyAccount.SetCharacterJob(info.JobType);
            eLoginType loginType = (eLoginType)ServiceManager.Instance.GetServiceProvider().GetAccount().GetUserData.loginType.Value;
            analytics.SendLoginInfo(info.Level, loginType, info.JobType);
        }
        // Sent after the account holds the character's id, because a reconnect enters the zone
        // again with that stored id.
        NetworkManager.Instance?.cq_zone_enter(lCharacterDbId, 0, 0);
        analytics.SendEvent(eEventTrackerType.Tapjoy, "01_Game Start");
        analytics.ShowContents(eEventTrackerType.Tapjoy, "Select Character");
    }

    /// <summary>
    /// Plays nothing if a manager is missing, which is logged, or if the clip can't be loaded,
    /// which isn't logged here.
    /// </summary>
    public void OnBGM(string strBgmPath)
    {
        if (RuntimeObjectManager.Instance is not { } objects) Debug.LogError("null == RuntimeObjectManager.Instance");
        else if (SoundManager.Instance is not { } sounds) Debug.LogError("null == SoundManager.Instance");
        else if (objects.Load<AudioClip>(strBgmPath) is { } clip) sounds.PlayMainAudio(clip);
    }

    public void OnEndAutoRotateLobbyCamera() => actionAutoRotateEnd?.Invoke();

    public void OnEndSelectRotateLobbyCamera() => actionSelectRotateEnd?.Invoke();

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }

    /// <summary>
    /// Either stage object ends the wait. The icon is set again in each round, so it follows a
    /// connection that is lost or restored meanwhile.
    /// </summary>
    IEnumerator coLoadLevel(Action<FadeScreenUI.eState>? onEnder)
    {
        NetworkManager.Instance?.cq_lobby_characterlist();
        while (m_MapObject is null && m_lobbyObject is null)
        {
            // The screen is black until a stage has loaded, and the scene change has hidden the loading icon, so the icon is shown again. Without a connection
            // nothing will load, and the icon would only cover the button to leave.
            if (NetworkManager.Instance is { IsConnected: true }) UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
            else UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
            yield return null;
        }
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        onEnder?.Invoke(FadeScreenUI.eState.FadeOut);
    }

    /// <summary>
    /// The fade object is disposed when the iterator ends, so it lasts through the nested loading
    /// routines.
    /// </summary>
    IEnumerator coChangeState(eSTATE eState, bool bUseFade)
    {
        using ScreenFade? dark = bUseFade ? new(1, 1) : null;
        if (bUseFade) yield return Wait.Seconds(FADE_IN);
        m_eCurrentState = eState;
        if (eState == eSTATE.Create)
        {
            yield return coDisposeInCreate();
            MessageSender.Instance.LobbyMovePage(ILobbyPage.ePAGE.Create);
            OnSetObject(bSelect: false);
            StartRoutine(coDirectInCreate());
        }
        else if (eState == eSTATE.Select)
        {
            // The stage has to be loaded before the icon goes and the page opens.
            yield return coLoadSelect();
            UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
            OnSetObject(bSelect: true);
            // The saved position is turned into an id before the page opens, so that the page
            // finds a selection. Without saved data, position 0 is used; if there is no character
            // at the position, the earlier selection stays.
            if (GetCharacterInfo(MyAccount.LastConnection.ConnectServerInfo?.selectCharIndex ?? 0) is { } last) OnSelectCharacterInfo(last.Db_id);
            MessageSender.Instance.LobbyMovePage(ILobbyPage.ePAGE.Select);
        }
    }
}
