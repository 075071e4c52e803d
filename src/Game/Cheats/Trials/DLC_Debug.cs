namespace Korvath;

/// <summary>A panel about what is being fetched, which shows a mark for each kind that has arrived once it is told.</summary>
public class DLC_Debug : Component
{
    public Text textTask;
    public Text textBundleName;
    public Text textBundleProgress;
    public Text textDownloadSpeed;
    public Text textServerChoise;
    public Text textPingServer;
    public Text textDownloadTime;
    public Text textTryCount;

    public GameObject spriteBundleReadyGO;
    public Text spriteBundleTime;
    public GameObject textureBundleReadyGO;
    public Text textureBundleTime;
    public GameObject audioBundleReadyGO;
    public Text audioBundleTime;

    public void SpriteDownload() => spriteBundleReadyGO.SetActive(true);

    public void TextureDownload() => textureBundleReadyGO.SetActive(true);

    public void AudioClipDownload() => audioBundleReadyGO.SetActive(true);

    protected override void OnCreated()
    {
        textTask.Content = ".....";
        foreach (var text in (Text[])[spriteBundleTime, textureBundleTime, audioBundleTime, textBundleName, textBundleProgress, textDownloadSpeed, textServerChoise, textPingServer, textDownloadTime])
            text.Content = "...";
        foreach (var mark in (GameObject[])[spriteBundleReadyGO, textureBundleReadyGO, audioBundleReadyGO])
            mark.SetActive(false);
    }
}
