using ardo_define;

namespace Ardo.Lobby;

/// <summary>Shows a character in a list with level, name and class.</summary>
public sealed class LobbyCharacterInfo : Component
{
    public Label m_lbLevel = null!, m_lbName = null!;
    public Sprite m_JobIcon = null!;
    public Node m_objSelected = null!;

    long m_lDbId;
    Action<long>? m_onSelected;

    public void Initialize(Action<long> onSelect) => m_onSelected = onSelect;

    public void Set(ardo_msg_lobby.CharacterInfo info)
    {
        m_lDbId = info.Db_id;
        SetName(info.Level, info.Name);
        SetJob(info.JobType);
    }

    public void SetName(int nLevel, string strName) => (m_lbLevel.Text, m_lbName.Text) = ($"Lv.{nLevel}", strName);

    public void SetJob(JobType_e eType) => m_JobIcon.SpriteName = GameDataFunc.GetClassIconName(eType);

    public void SetSelect(bool bValue) => m_objSelected.Active = bValue;

    [Bound]
    public void OnClick() => m_onSelected?.Invoke(m_lDbId);
}
