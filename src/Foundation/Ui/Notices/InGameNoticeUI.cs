namespace Ardo.Ui;

/// <summary>Short texts over the game, such as news and error messages. Notices of the same group are shown one after the other.</summary>
public sealed partial class InGameNoticeUI : UIBase2D, IUIParam<InGameNoticeUI.NoticeParam>
{
    public List<InGameNoticeGroup> m_listNoticeGroup = [];

    readonly Dictionary<eNOTICE_TYPE, InGameNoticeGroup> m_dicTypeToGroup = [];

    /// <summary>Height of the boss health bar below the clock. Feedback is moved down by this height.</summary>
    public float Taken { get; set; }

    /// <summary>The largest additional height of the current notices. A loop, since Max would allocate memory in each frame.</summary>
    internal int MoreHeight
    {
        get
        {
            int most = 0;
            foreach (InGameNoticeGroup group in m_listNoticeGroup) most = Math.Max(most, group.MoreHeight);
            return most;
        }
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.InGameNotice;

    public override void Initialize()
    {
        SetIgnoreHide(true);
        foreach (InGameNoticeGroup group in m_listNoticeGroup)
            foreach (eNOTICE_TYPE type in group.Initialized())
                m_dicTypeToGroup[type] = group;
    }

    public override void Destroy()
    {
        m_listNoticeGroup.ForEach(group => group.Remove());
        m_dicTypeToGroup.Clear();
    }

    public void Set(NoticeParam param) => m_dicTypeToGroup.GetValueOrDefault(MarkLook.GetNoticeLook(param.NoticeType))?.Set(param);

    protected override void OnClose()
    {
        m_listNoticeGroup.ForEach(group => group.Remove());
        base.OnClose();
    }

    protected override void OnHide(bool bHide) => m_listNoticeGroup.ForEach(group => group.SetHide(bHide));

    protected override void Update() => m_listNoticeGroup.ForEach(group => group.Excute());
}
