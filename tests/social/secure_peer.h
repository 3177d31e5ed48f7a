/*
 * Plays the server in one TLS web socket conversation for a client under test. The constructor
 * makes the certificate, listens and starts the thread, so Port and CertificateFile can be used as
 * soon as it returns. The thread accepts one connection, completes the handshake, answers the
 * upgrade request and runs the given conversation, which talks through Hear and Say. The
 * destructor joins the thread before it frees the listener and the context, because the thread
 * uses both.
 */
#pragma once

#include <netinet/in.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <sys/socket.h>
#include <unistd.h>

#include <csignal>
#include <functional>
#include <string>
#include <thread>

#include "../support/scratch_folder.h"
#include "engine/web/web_socket_frame.h"

// The server's end of one secure web socket on the loopback address, with a certificate made for the
// occasion. Like most real servers it takes HTTP/2 when that is offered, and then understands no greeting.
// The conversation runs on a thread of its own; when it is over the peer hangs up.
class SecurePeer {
  public:
    using Conversation = std::function<void(SecurePeer&)>;

    explicit SecurePeer(Conversation talk) {
        std::signal(SIGPIPE, SIG_IGN);  // the client may be gone
        MakeCertificate();
        SSL_CTX_set_alpn_select_cb(mContext, PreferHttp2, this);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        // The zeroed address asks for port 0, so the system picks a free one and getsockname reads
        // back which.
        bind(mListener, reinterpret_cast<sockaddr*>(&address), length);
        listen(mListener, 1);
        getsockname(mListener, reinterpret_cast<sockaddr*>(&address), &length);
        mPort = ntohs(address.sin_port);
        mThread = std::thread([this, talk] { Serve(talk); });
    }
    ~SecurePeer() {
        WaitForEnd();
        close(mListener);
        SSL_CTX_free(mContext);
    }

    int Port() const { return mPort; }
    std::string CertificateFile() const { return mFolder / "peer.pem"; }
    // Shutting the listener down wakes an accept that still waits, so the join ends even if no
    // client came. A conversation already begun runs to its end first. The joinable test lets the
    // destructor call this again.
    void WaitForEnd() {
        shutdown(mListener, SHUT_RDWR);
        if (mThread.joinable()) mThread.join();
    }

    // For the conversation. Texts are shorter than 64 kB, and than 126 bytes towards the client.
    std::string Hear() {
        const std::string head = Read(2);
        // The low seven bits hold the length, the top bit only tells that a mask follows. 126
        // means that the length is in the next two bytes, high byte first: 0x01 0x2C gives 300.
        size_t length = head[1] & 0x7f;
        if (length == 126) {
            const std::string wide = Read(2);
            length = size_t(uint8_t(wide[0])) << 8 | uint8_t(wide[1]);
        }
        const std::string mask = Read(4);
        std::string text = Read(length);
        for (size_t i = 0; i < length; i++)
            text[i] ^= mask[i % 4];
        return text;
    }
    // 0x81 marks a whole text in a single frame. The length byte leaves the mask bit clear, as a
    // server must, and from 126 on it would announce a longer length field instead.
    void Say(const std::string& text) { Write(std::string{'\x81', char(text.size())} + text); }

  private:
    void MakeCertificate() {
        EVP_PKEY* key = EVP_EC_gen("P-256");
        X509* certificate = X509_new();
        X509_set_version(certificate, X509_VERSION_3);
        X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
        X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
        X509_NAME* name = X509_get_subject_name(certificate);
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const uint8_t*>("peer"), -1, -1,
                                   0);
        // Subject and issuer are the same, so the certificate signs itself and a client can trust
        // it by loading the PEM file.
        X509_set_issuer_name(certificate, name);
        X509_EXTENSION* host = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1");
        X509_add_ext(certificate, host, -1);
        X509_set_pubkey(certificate, key);
        X509_sign(certificate, key, EVP_sha256());
        // The context takes references of its own, which is why certificate and key can be freed
        // below.
        SSL_CTX_use_certificate(mContext, certificate);
        SSL_CTX_use_PrivateKey(mContext, key);

        BIO* file = BIO_new_file(CertificateFile().c_str(), "w");
        PEM_write_bio_X509(file, certificate);
        BIO_free(file);
        X509_EXTENSION_free(host);
        X509_free(certificate);
        EVP_PKEY_free(key);
    }

    // The offer is a list of names, each after its length byte, so "\2h2" finds h2 but not h2c,
    // which comes as "\3h2c". This runs inside SSL_accept, hence Serve looks at mSpeaksHttp2 only
    // after that call.
    static int PreferHttp2(SSL*, const uint8_t**, uint8_t*, const uint8_t* offered, unsigned length,
                           void* peer) {
        const std::string_view names(reinterpret_cast<const char*>(offered), length);
        static_cast<SecurePeer*>(peer)->mSpeaksHttp2 = names.find("\2h2") != names.npos;
        return SSL_TLSEXT_ERR_NOACK;
    }

    void Serve(const Conversation& talk) {
        const int connection = accept(mListener, nullptr, nullptr);
        if (connection < 0) return;
        // A client that falls silent makes a read fail after ten seconds, so the thread can't wait
        // for it for ever and hold up WaitForEnd.
        const timeval patience{.tv_sec = 10, .tv_usec = 0};
        setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        mLine = SSL_new(mContext);
        SSL_set_fd(mLine, connection);
        if (SSL_accept(mLine) == 1 && !mSpeaksHttp2 && AnswerGreeting()) {
            talk(*this);
            SSL_shutdown(mLine);
        }
        SSL_free(mLine);
        close(connection);
    }

    bool AnswerGreeting() {
        constexpr std::string_view kKeyField = "Sec-WebSocket-Key: ";
        constexpr size_t kKeyLength = 24;
        std::string greeting;
        // Reads byte by byte to stop right behind the blank line; a larger read could swallow the
        // start of the first frame.
        for (char c = 0; !greeting.ends_with("\r\n\r\n") && SSL_read(mLine, &c, 1) == 1;)
            greeting += c;
        const size_t at = greeting.find(kKeyField);
        if (at == greeting.npos) return false;
        Write(
            "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
            "Sec-WebSocket-Accept: " +
            WebSocketFrame::AcceptKey(greeting.substr(at + kKeyField.size(), kKeyLength)) + "\r\n\r\n");
        return true;
    }

    // What doesn't come reads as zeros.
    std::string Read(size_t count) {
        std::string bytes(count, '\0');
        size_t had = 0, got = 0;
        // One read may bring less than was asked for, so it goes on until all is there or a read
        // fails. After a hang-up Hear thus gets a zero head, a length of 0 and returns an empty
        // text.
        while (had < count && SSL_read_ex(mLine, bytes.data() + had, count - had, &got) == 1)
            had += got;
        return bytes;
    }
    void Write(const std::string& bytes) { SSL_write(mLine, bytes.data(), int(bytes.size())); }

    ScratchFolder mFolder;
    SSL_CTX* mContext = SSL_CTX_new(TLS_server_method());
    SSL* mLine = nullptr;
    int mListener = socket(AF_INET, SOCK_STREAM, 0), mPort = 0;
    bool mSpeaksHttp2 = false;
    std::thread mThread;
};
