using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Progression;

/// <summary>Says where the character lags behind its level most, and what helps fastest.</summary>
public sealed class GuideGrowUpUI : UIBase2D, IUIParam<UIEmptyParam>
{
    public RowPool<GrowthArea> m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuideGrowUp;

    public override void Initialize() => On<Message.GuideGetGrowUpInfo>(Show);

    public void Set(UIEmptyParam param)
    {
        m_grid.Fill([]);
        Ask();
    }

    /// <summary>The character may have grown in the window that lay above.</summary>
    public override void RefreshStack()
    {
        // Where all windows close at once this one is gone in the same frame, and the answer would open the character page instead.
        After(0, Ask);
    }

    static void Ask()
    {
        if (UnitManager.Instance?.PC?.p_UnitData is { } player) NetworkManager.Instance?.cq_zone_other_character_info(player.InstantID, 0);
    }

    /// <summary>The server has told how the character is.</summary>
    void Show()
    {
        m_grid.Fill(GrowthArea.Of(DataManager.Instance.Access<CharacterInfo>(), myInfo: true).Where(area => area.Row?.Hurdle_list is { Count: > 0 })
            .OrderBy(area => area.Ratio));
        m_grid.ScrollToStart();
    }

    protected override void OnClose()
    {
        base.OnClose();
        UIManager.Instance?.Refresh(eUI_TYPE.QuestMainAsk);
    }
}
