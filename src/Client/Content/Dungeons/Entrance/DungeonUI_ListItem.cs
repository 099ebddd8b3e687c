using Ardo.Assets;
using Ardo.Ui;
using dungeon_meta;
using dungeon_step_meta;

namespace Ardo.Content;

/// <summary>A dungeon in the list: image, name, recommended combat power, required level, and why it is locked.</summary>
public sealed class DungeonUI_ListItem : Row<DungeonUI_ListItem.CellData>
{
    static readonly Color s_hell = new(1, 0.404f, 0.404f, 1);

    public Button m_btnSelect = null!;
    public TextureWidget m_textureDungeon = null!;
    public Label m_lbDungeonName = null!, m_lbCP = null!, m_lbLevel = null!, m_lbLimitLevel = null!;
    public Node m_objLock = null!;

    /// <summary>Shown for dungeons of the type Hell.</summary>
    public Node m_objHell = null!;

    /// <summary>Shown when the player has no entries left for today.</summary>
    public Node m_objDone = null!;

    public void SetInfo(dungeon_step_data? step)
    {
        if (step is null) return;
        m_lbCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Recommended_cp);
        m_lbLevel.Text = $"Lv.{step.LimitLevel}";
    }

    protected override void Show(CellData cell)
    {
        m_textureDungeon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + cell.dungeonMeta.Dungeon_image);
        m_lbDungeonName.Text = cell.dungeonMeta.Title ?? "";
        SetInfo(cell.recommendStepMeta);
        string reason = DungeonManager.GetLock(cell.dungeonMeta, cell.recommendStepMeta);
        m_lbLimitLevel.Text = reason;
        m_lbLimitLevel.Active = m_objLock.Active = reason != "";
        m_objHell.Active = cell.dungeonMeta.Type == DungeonType_e.Hell;
        m_btnSelect.Color = m_objHell.Active ? s_hell : Color.White;
        m_objDone.Active = DungeonManager.Instance.GetDungeonCountInfo(cell.dungeonMeta.Meta_id) is { Max_count: > 0 } count
            && count.Use_count >= count.Max_count;
    }

    protected override void ShowChosen(bool chosen) => m_btnSelect.normalSprite = chosen ? "card_on" : m_objLock.Active ? "card_off" : "card";

    /// <param name="recommendStepMeta">The highest step for the player's level.</param>
    public readonly record struct CellData(dungeon_data dungeonMeta, dungeon_step_data recommendStepMeta);
}
