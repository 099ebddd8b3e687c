using Ardo.Assets;
using Ardo.Ui;
using dungeon_meta;
using dungeon_step_meta;

namespace Ardo.Content;

/// <summary>A dungeon in the list: image, name, recommended combat power, and why it is locked.</summary>
public sealed class DungeonUI_ListItem : Row<DungeonUI_ListItem.CellData>
{
    public Button m_btnSelect = null!;
    public TextureWidget m_textureDungeon = null!;
    public Label m_lbDungeonName = null!, m_lbCP = null!, m_lbLimitLevel = null!;
    public Node m_objLock = null!, m_objCP = null!;

    /// <summary>Shown when the player has no entries left for today.</summary>
    public Node m_objDone = null!;

    public void SetInfo(dungeon_step_data? step)
    {
        if (step is not null) m_lbCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Recommended_cp);
    }

    protected override void Show(CellData cell)
    {
        m_textureDungeon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + cell.dungeonMeta.Dungeon_image);
        m_lbDungeonName.Text = cell.dungeonMeta.Title ?? "";
        SetInfo(cell.recommendStepMeta);
        string reason = DungeonManager.GetLock(cell.dungeonMeta, cell.recommendStepMeta);
        m_lbLimitLevel.Text = reason;
        m_lbLimitLevel.Active = m_objLock.Active = reason != "";
        m_lbCP.Active = m_objCP.Active = reason == "";
        m_objDone.Active = DungeonManager.Instance.GetDungeonCountInfo(cell.dungeonMeta.Meta_id) is { Max_count: > 0 } count
            && count.Use_count >= count.Max_count;
    }

    protected override void ShowChosen(bool chosen) => m_btnSelect.normalSprite = chosen ? "card_on" : m_objLock.Active ? "card_off" : "card";

    /// <param name="recommendStepMeta">The highest step for the player's level.</param>
    public readonly record struct CellData(dungeon_data dungeonMeta, dungeon_step_data recommendStepMeta);
}
