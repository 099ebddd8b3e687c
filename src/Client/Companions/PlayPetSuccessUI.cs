/*
 * Fills the window with the icon, name, level and description of one buff, and closes it at once
 * if the buff has no row.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using buff_meta;

namespace Ardo.Companions;

/// <summary>Shows the buff that the player gets from playing with a pet.</summary>
public sealed class PlayPetSuccessUI : UIBase2D, IUIParam<PlayPetSuccessUI.Param>
{
    public Label m_lbBuff = null!, m_lbTime = null!;
    public Sprite m_spIcon = null!;
    public Button m_btnCancel = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlayPetSuccess;

    public void Set(Param param)
    {
        if (MetaTable.Instance.Get<buff_data>(param.BuffMetaId) is not { } row)
        {
            SelfClose();
            return;
        }
        // Reads the level from the buff on the player's character. If the character or the buff
        // isn't there, each step passes null on and the level is taken as 1.
        int level = UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo?.Get(row.Meta_id)?.buffInfo2.Buff_level ?? 1;
        m_spIcon.SpriteName = row.IconPath ?? "";
        m_lbBuff.Text = $"{row.BuffName} Lv.{level}";
        m_lbTime.Text = BuffManager.GetBuffDescription(row, level);
    }

    public readonly record struct Param(int BuffMetaId);
}
