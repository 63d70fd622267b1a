namespace Robot;

static class Start
{
    [Story("start")]
    static void FromBootToCover(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        player.Wait(1.5f);
        player.Photograph("cover");
    }
}
