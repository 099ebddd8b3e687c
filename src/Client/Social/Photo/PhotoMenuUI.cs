using System.Globalization;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Social;

/// <summary>Takes a photo, shows it, and saves it as a file if the player wants to keep it.</summary>
public sealed class PhotoMenuUI : Component
{
    const string NAME = "yyyy-MM-dd_HH-mm-ss", TYPE = ".jpg";
    const int DEPTH_BITS = 24, SAVED = 900961352, NOT_SAVED = 74041, CANT_SHARE = 900972032;

    public TextureWidget m_uiScreenShot = null!;

    /// <summary>The frame around the photo. Its lower margin is wider.</summary>
    public Sprite m_sprPaper = null!;

    /// <summary>Makes each new photo pop in.</summary>
    public ScaleTween tweenScale = null!;

    Texture? m_screenShot;
    Vector2? m_vPaper, m_vMargin;

    /// <summary>Path of the last file that was saved.</summary>
    public string fullPath { get; private set; } = "";

    public void Initialize() => OnClickReset();

    /// <summary>Renders the world without windows into a photo.</summary>
    public void OnOpen()
    {
        if (CameraHandler.Instance?.MainCamera is not { } camera) return;
        RenderTexture picture = new((int)Device.ScreenSize.X, (int)Device.ScreenSize.Y, DEPTH_BITS);
        camera.Target = picture;
        camera.Render();
        camera.Target = null;
        m_uiScreenShot.Texture = m_screenShot = picture.Read();
        Fit(picture.Width / (float)picture.Height);
        Node.Active = true;
        tweenScale.Reset();
        tweenScale.PlayForward();
    }

    /// <summary>Scales the photo to the available space and keeps its aspect ratio.</summary>
    void Fit(float form)
    {
        m_vPaper ??= new(m_uiScreenShot.Width, m_uiScreenShot.Height);
        m_vMargin ??= new Vector2(m_sprPaper.Width, m_sprPaper.Height) - m_vPaper;
        Vector2 paper = m_vPaper.Value;
        m_uiScreenShot.SetSize((int)Math.Min(paper.X, paper.Y * form), (int)Math.Min(paper.Y, paper.X / form));
        m_sprPaper.SetSize(m_uiScreenShot.Width + (int)m_vMargin.Value.X, m_uiScreenShot.Height + (int)m_vMargin.Value.Y);
    }

    /// <summary>Saves a photo under the current time without overwriting others. Returns its path, or null if that failed.</summary>
    public static string? Write(Texture picture, string folder)
    {
        string name = Clock.Now.ToString(NAME, CultureInfo.InvariantCulture), path = Path.Combine(folder, name + TYPE);
        try
        {
            Directory.CreateDirectory(folder);
            for (int more = 2; File.Exists(path); more++) path = Path.Combine(folder, $"{name}_{more}{TYPE}");
            File.WriteAllBytes(path, picture.ToJpeg());
            return path;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture could not be saved: {e.Message}");
            return null;
        }
    }

    /// <summary>Closes the photo, then leaves the photo mode. While the photo is open, Back would close only the photo.</summary>
    [Bound]
    void OnClickExit()
    {
        OnClickReset();
        UIManager.Instance?.Back(eUI_TYPE.Picture);
    }

    [Bound]
    void OnClickReset()
    {
        m_uiScreenShot.Texture = m_screenShot = null;
        Node.Active = false;
    }

    /// <summary>Saves the photo without a message, and opens its folder, so that the player can share the file.</summary>
    [Bound]
    void OnClickShardPicture()
    {
        if (StatsInfo.DeviceModel == "<unknown>") InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CANT_SHARE));
        else if (SavePicture())
        {
            NativeManager.ShareImage(fullPath);
            OnClickReset();
        }
    }

    [Bound]
    void OnClickSave()
    {
        if (!SavePicture()) return;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SAVED, Path.GetDirectoryName(fullPath)));
        OnClickReset();
    }

    /// <summary>Saves the photo and returns whether that succeeded. If not, tells the player.</summary>
    bool SavePicture()
    {
        if (m_screenShot is null) return false;
        if (Write(m_screenShot, Device.PictureFolder) is not { } path)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_SAVED));
            return false;
        }
        fullPath = path;
        return NativeManager.Instance.AddImageToGallery(path);
    }
}
