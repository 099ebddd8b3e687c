using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using dungeon_meta;
using minigame_meta;

namespace Ardo.Content;

/// <summary>The games and the great rehearsals, and beside them all about the chosen one.</summary>
public sealed class MiniGameUI_List : Component
{
    public RowPool<MiniGameUI_ListItem.CellData> m_reuseGrid = null!;
    public MiniGameUI_Info m_uiInfo = null!;
    public MiniGameUI_InfoDefence m_uiInfoDefence = null!;

    Action? m_onCloseCallback;

    public void Initialize(Action onCloseCallback)
    {
        m_onCloseCallback = onCloseCallback;
        m_reuseGrid.Chosen.Add(_ => SetInfo());
        UIBase2D window = Node.GetAbove<UIBase2D>()!;
        window.On<Message.MiniGameSelectItem>(message => SelectMiniGame(message.type, message.miniGameMetaId));
        window.On<Message.MiniGameMatching>(OnMiniGameMatching);
    }

    /// <summary>Opens on what is on now.</summary>
    public void UpdateInfo()
    {
        m_reuseGrid.Fill(
        [
            .. MetaTable.Instance.All<minigame_data>().Where(row => row.Type != default).OrderBy(row => row.Meta_id).Select(row => new MiniGameUI_ListItem.CellData(MiniGameManager.eUIType.MiniGame, row.Meta_id)),
            .. MetaTable.Instance.All<dungeon_data>().Where(row => row.Type == DungeonType_e.SpecialWyrmhold && MiniGameManager.Instance.GetActiveInfo(MiniGameUI_ListItem.StepOf(row)?.Zone_meta_id ?? 0) is not null)
                .Select(row => new MiniGameUI_ListItem.CellData(MiniGameManager.eUIType.Dungeon, row.Meta_id)),
        ]);
        SelectMiniGame(MiniGameManager.eUIType.MiniGame, MiniGameManager.Instance.GetFirstActiveMinigame()?.Meta_id ?? 0);
    }

    public void Refresh() => SetInfo();

    void SelectMiniGame(MiniGameManager.eUIType type, int miniGameMetaId)
    {
        if (!m_reuseGrid.Choose(cell => cell.type == type && cell.metaId == miniGameMetaId)) m_reuseGrid.Choose(_ => true);
    }

    void SetInfo()
    {
        MiniGameUI_ListItem.CellData chosen = m_reuseGrid.ChosenData;
        (m_uiInfo.Node.Active, m_uiInfoDefence.Node.Active) = (chosen.type == MiniGameManager.eUIType.MiniGame, chosen.type == MiniGameManager.eUIType.Dungeon);
        if (m_uiInfo.Node.Active) m_uiInfo.SetInfo(chosen.metaId);
        if (m_uiInfoDefence.Node.Active) m_uiInfoDefence.SetInfo(chosen.metaId);
    }

    /// <summary>The server lets the player in; now others are looked for. Who leads a party waits for it.</summary>
    void OnMiniGameMatching(Message.MiniGameMatching message)
    {
        if (!Node.Active) return;
        bool ready = m_reuseGrid.ChosenData.type switch
        {
            MiniGameManager.eUIType.MiniGame => m_uiInfo.StartMiniGame(),
            MiniGameManager.eUIType.Dungeon => m_uiInfoDefence.StartDungeon(),
            _ => false,
        };
        if (ready)
        {
            bool alone = message.party_match_member_count < 2 || DataManager.Instance.Access<Party>().PartyMemberCount < 2;
            if (alone) NetworkManager.Instance?.cq_matching_register(message.zoneMetaId, 0, 1);
            else MatchingManager.Instance?.IsWating = true;
        }
        m_onCloseCallback?.Invoke();
    }
}
