namespace Ardo.Assets;

/// <summary>Keeps objects that were made, so that the next one is there at once.</summary>
public interface IObjectPool
{
    /// <summary>Lets go, every so often, of what nobody took for long.</summary>
    IEnumerator coPoolObjectLifeCheck(float delayTime);

    void Release();

    /// <summary>The object that came back last; none when the pool has none.</summary>
    EngineObject? Get(eOBJECT_TYPE eType, string strName);

    void Insert(eOBJECT_TYPE eType, EngineObject obj);

    /// <summary>Makes what a zone needs, little by little.</summary>
    IEnumerator coLoad();
}
