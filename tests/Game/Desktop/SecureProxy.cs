using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Strivane.Game.Tests;

/// <summary>Speaks HTTPS on this machine for a server, and tells it nothing of that.</summary>
sealed class SecureProxy : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly X509Certificate2 certificate;
    readonly IPEndPoint server;

    /// <param name="trusted">A file for the certificate: whoever is to trust it is told so by SSL_CERT_FILE.</param>
    public SecureProxy(IPEndPoint server, string trusted)
    {
        this.server = server;
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        request.CertificateExtensions.Add(names.Build());
        certificate = request.CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
        File.WriteAllText(trusted, certificate.ExportCertificatePem());
        listener.Start();
        _ = Task.Run(Serve);
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose()
    {
        listener.Dispose();
        certificate.Dispose();
    }

    async Task Serve()
    {
        while (true) _ = Carry(await listener.AcceptTcpClientAsync());
    }

    async Task Carry(TcpClient client)
    {
        using var ahead = new TcpClient();
        using (client)
        {
            await ahead.ConnectAsync(server);
            await using var near = new SslStream(client.GetStream());
            await near.AuthenticateAsServerAsync(certificate);
            var far = ahead.GetStream();
            await Task.WhenAny(near.CopyToAsync(far), far.CopyToAsync(near));
        }
    }
}
