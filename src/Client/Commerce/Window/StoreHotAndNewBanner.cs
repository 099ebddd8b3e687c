using Ardo.Assets;
using Ardo.Data;
using Ardo.Platform;

namespace Ardo.Commerce;

/// <summary>A banner that may link to a web page.</summary>
public sealed class StoreHotAndNewBanner : Component
{
    const string PICTURES = "bundle/ui/texture/shop/Hot/";

    public TextureWidget m_texImage = null!;

    /// <summary>Shown while there is no image.</summary>
    public Node m_objEmpty = null!;

    public Label? m_lbName;

    Store.EventPage? m_page;

    protected override void OnCreated() => (m_texImage.Active, m_objEmpty.Active) = (false, true);

    public void Set(Store.EventPage page, Texture? picture)
    {
        m_page = page;
        m_texImage.mainTexture = picture;
        m_texImage.Active = picture is not null;
        m_objEmpty.Active = picture is null;
        m_lbName?.Text = LocalizeText.Translation(page.name_localkey);
    }

    /// <summary>Loads a banner image. Names with ".." are refused, because the name comes from the server and must not leave the folder.</summary>
    internal static Texture? LoadPicture(string name) =>
        name.Length == 0 || name.Contains("..", StringComparison.Ordinal) ? null : RuntimeObjectManager.Instance?.Load<Texture>(PICTURES + name);

    [Bound]
    void OnClickBanner()
    {
        if (m_page is { link: { Length: > 0 } link, name_localkey: var name })
            ServiceManager.Instance.GetServiceProvider().GetNotification().GoURL(LocalizeText.Translation(name), link);
    }
}
