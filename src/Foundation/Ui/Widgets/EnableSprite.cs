namespace Ardo.Ui;

/// <summary>A sprite that changes its picture with a button.</summary>
public sealed class EnableSprite : IEnable
{
    public Sprite? m_Sprite;
    public string m_strNormalName = "";
    public string m_strDisabledName = "";

    public void SetEnable(bool bValue) => m_Sprite?.SpriteName = bValue ? m_strNormalName : m_strDisabledName;
}
