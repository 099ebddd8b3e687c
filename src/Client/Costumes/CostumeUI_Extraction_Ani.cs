using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>Shows the picture of a costume for a moment, while stats are extracted from it.</summary>
public sealed class CostumeUI_Extraction_Ani : UIBase2D, IUIParam<CostumeUI_Extraction_Ani.Param>
{
    const float SECONDS = 1;

    public TextureWidget m_texture = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeExtraction_Ani;

    /// <summary>The back key does nothing: the result follows by itself.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(Param param)
    {
        m_texture.mainTexture = param.Picture;
        After(SECONDS, () =>
        {
            SelfClose();
            param.OnEnd();
        }, realTime: true);
    }

    public readonly record struct Param(Texture? Picture, Action OnEnd);
}
