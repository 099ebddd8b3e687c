namespace Ardo.Assets;

/// <summary>Keeps unused objects, so that they can be reused instead of being created again.</summary>
public interface IObjectPool
{
    /// <summary>Removes objects that haven't been used for a long time, at this interval in seconds.</summary>
    IEnumerator coPoolObjectLifeCheck(float delayTime);

    void Release();

    /// <summary>Returns the object that was most recently put back under this name; null if there is none.</summary>
    EngineObject? Get(eOBJECT_TYPE eType, string strName);

    void Insert(eOBJECT_TYPE eType, EngineObject obj);

    /// <summary>Creates the objects that a zone needs, spread over several frames.</summary>
    IEnumerator coLoad();
}
